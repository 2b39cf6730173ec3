// What each chapter's children are asked. A gap is "?" where the numbers tell it, else its number stands in brackets.
#include "sandbox/sets/board_questions.h"

const char* const kChapterSets = R"(
2-3 Carrying and borrowing
  cards sum 27+5
  cards sum 43−6
  cards sum 58+7
  cards sum 61−8
  cards sum 36+?=43
2-8 What times means
  rods times 2 3
  rods times 4 2
  rods times 3 3
  cards sum 2+2+2+2=2×?
  cards ask 12: 사탕이 한 봉지에 3개씩 들어 있어요. 4봉지에는 모두 몇 개일까요? / There are 3 sweets in a bag. How many are in 4 bags?
  cards ask 15: 5의 3배는 얼마일까요? / What is 3 times 5?
3-4 What sharing means
  rods share 6 by 2
  rods share 9 by 3
  rods share 10 by 5
  cards ask 4: 사탕 12개를 3명이 똑같이 나누면 한 명이 몇 개씩 가질까요? / 3 children share 12 sweets equally. How many does each get?
  cards sum 15÷5
  cards sum 4×?=28
3-13 Dividing two digits 2
  cards sum 75÷5
  cards sum 96÷4
  cards ask 3: 17÷5의 몫은 얼마일까요? / 17 ÷ 5: how often does 5 go into 17?
  cards ask 2: 17÷5의 나머지는 얼마일까요? / 17 ÷ 5: how much is left over?
  cards ask 1: 85÷6의 나머지는 얼마일까요? / 85 ÷ 6: how much is left over?
  cards ask 4: 달걀 58개를 6개씩 담으면 몇 개가 남을까요? / 58 eggs, 6 in a box: how many are left over?
5-13 Fractions times whole numbers
  cards fraction 2/7 × 3 = [6]/7
  cards fraction 1/6 × 4 = 2/[3]
  cards fraction 5/8 × 2 = 1 [1]/4
  cards fraction 1 2/9 × 3 = 3 [2]/3
  cards ask 18: 24의 3/4은 얼마일까요? / What is 3/4 of 24?
  cards ask 14: 35 cm의 2/5는 몇 cm일까요? / How many cm is 2/5 of 35 cm?
5-14 Multiplying fractions
  cards fraction 1/2 × 1/4 = 1/[8]
  cards fraction 2/3 × 4/5 = [8]/15
  cards fraction 3/4 × 2/3 = 1/[2]
  cards fraction 5/6 × 3/10 = 1/[4]
  cards fraction 1 1/2 × 2/5 = [3]/5
6-1 Dividing fractions
  cards fraction 1 ÷ 5 = 1/[5]
  cards fraction 6/7 ÷ 3 = [2]/7
  cards fraction 2/3 ÷ 2 = 1/[3]
  cards fraction 3/4 ÷ 2 = 3/[8]
  cards fraction 4/5 ÷ 6 = [2]/15
  cards fraction 1 3/5 ÷ 4 = [2]/5
6-5 Ratios
  rods ratio 2:3 of 4
  rods ratio 3:2 of 6
  cards ask 60: 3 : 5의 비율을 백분율로 나타내면 몇 %일까요? / 3 : 5 is how many per cent?
  cards ask 25: 20칸 중에서 5칸을 색칠했어요. 색칠한 부분은 몇 %일까요? / 5 of 20 squares are coloured. How many per cent is that?
  cards ask 20: 80의 25%는 얼마일까요? / What is 25% of 80?
6-7 Band graphs
  rods band 4 3
  rods band 5 2 1
  cards ask 55: 띠그래프에서 사과는 30%, 배는 25%예요. 두 과일을 합하면 몇 %일까요? / Apples are 30% of a band, pears 25%. How many per cent are both together?
  cards ask 80: 학생 200명 중 40%가 걸어서 와요. 몇 명일까요? / 40% of 200 children walk to school. How many are they?
  cards ask 25: 60명 중 15명은 몇 %일까요? / 15 of 60 children: how many per cent is that?
  cards ask 7: 전체가 20 cm인 띠에서 35%는 몇 cm일까요? / A band is 20 cm long. How many cm is 35% of it?
6-8 Circle graphs
  cards ask 25: 원그래프에서 두 부분이 40%와 35%예요. 나머지는 몇 %일까요? / Two parts of a circle graph are 40% and 35%. How many per cent is the rest?
  cards ask 36: 원그래프에서 10%의 중심각은 몇 도일까요? / How many degrees of a circle graph is 10%?
  cards ask 90: 원그래프에서 25%의 중심각은 몇 도일까요? / How many degrees of a circle graph is 25%?
  cards ask 75: 학생 300명 중 25%가 축구를 좋아해요. 몇 명일까요? / 25% of 300 children like football. How many are they?
  cards ask 50: 원그래프의 절반은 몇 %일까요? / How many per cent is half of a circle graph?
6-14 Proportions
  rods ratio 2:5 of 4
  cards ask 8: 3 : 4 = 6 : □에서 □는 얼마일까요? / 3 : 4 = 6 : □. What is □?
  cards ask 25: 5 : 8 = □ : 40에서 □는 얼마일까요? / 5 : 8 = □ : 40. What is □?
  cards ask 5: 12 : 20 = 3 : □에서 □는 얼마일까요? / 12 : 20 = 3 : □. What is □?
  cards ask 8: 사탕 20개를 2 : 3으로 나누면 적은 쪽은 몇 개일까요? / 20 sweets are shared 2 : 3. How many are in the smaller part?
  cards ask 4500: 연필 4자루가 3000원이면 6자루는 얼마일까요? / 4 pencils cost 3000 won. How much are 6?
6-21 Two kinds of proportion
  cards table 1 2 3 5 | 4 8 12 [20]
  cards table 2 4 6 10 | 6 12 18 [30]
  cards table 1 2 3 6 | 12 6 4 [2]
  cards table 2 3 4 6 | 18 12 9 [6]
  cards ask 2500: 연필 3자루가 1500원이면 5자루는 얼마일까요? / 3 pencils cost 1500 won. How much are 5?
  cards ask 8: 4명이 6일 걸리는 일을 3명이 하면 며칠이 걸릴까요? / 4 people need 6 days for a job. How many days do 3 people need?
)";
