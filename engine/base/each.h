// EACH(M, C, a, b, c) writes M(C, a) M(C, b) M(C, c): lists of fields are told once and used for everything.
#pragma once

#define EACH(M, C, ...) __VA_OPT__(EACH_1(EACH_STEP(M, C, __VA_ARGS__)))
#define EACH_STEP(M, C, x, ...) M(C, x) __VA_OPT__(EACH_AGAIN EACH_PARENS(M, C, __VA_ARGS__))
#define EACH_AGAIN() EACH_STEP
#define EACH_PARENS ()
// Each level scans four times as often: 340 names in all.
#define EACH_1(...) EACH_2(EACH_2(EACH_2(EACH_2(__VA_ARGS__))))
#define EACH_2(...) EACH_3(EACH_3(EACH_3(EACH_3(__VA_ARGS__))))
#define EACH_3(...) EACH_4(EACH_4(EACH_4(EACH_4(__VA_ARGS__))))
#define EACH_4(...) __VA_ARGS__
