// Every route of the service: a new one is one row here and one function.
#pragma once
#include "service/request.h"

// clang-format off
//    verb  path                                   function
#define ROUTES(ROUTE) \
  ROUTE(POST, "/WebApi/UnityLogin",                   login) \
  ROUTE(GET,  "/vaduusers/GetUserByEmail/",           getUserByEmail) \
  ROUTE(GET,  "/User/IsEmailExist",                   isEmailExist) \
  ROUTE(POST, "/User/RegisterTeacherApi",             registerTeacher) \
  ROUTE(POST, "/User/RegisterStudentApi",             registerStudent) \
  ROUTE(POST, "/WebApi/SerchUserById",                searchUserById) \
  ROUTE(POST, "/User/GetUserByUID",                   getUserByUid) \
  ROUTE(GET,  "/WebApi/GetCountryList",               getCountryList) \
  ROUTE(POST, "/User/GetStudentList",                 getStudentList) \
  ROUTE(POST, "/User/ApproveStudentToTeachersList",   approveStudent) \
  ROUTE(POST, "/User/DeleteStudentFromTeacherList",   deleteStudent) \
  ROUTE(POST, "/User/RequestEntityToTeacherList",     requestTeacher) \
  ROUTE(POST, "/User/UpdateInstitutionId",            updateInstitutionId) \
  ROUTE(POST, "/Category/GetCategory1ListApi",        getCategory1List) \
  ROUTE(POST, "/Category/GetCategory2ListApi",        getCategory2List) \
  ROUTE(POST, "/Category/GetAllCategory1List",        getAllCategory1List) \
  ROUTE(POST, "/Category/GetAllCategory2List",        getAllCategory2List) \
  ROUTE(POST, "/Category/GetAllCategory3List",        getAllCategory3List) \
  ROUTE(POST, "/Category/GetCategory3ListFilteredApi", getCategory3ListFiltered) \
  ROUTE(GET,  "/GameVersion/VaduMathGamesZip",        getLatestVersion) \
  ROUTE(POST, "/Game/AddUserGameData",                addLevel) \
  ROUTE(POST, "/Game/UpdateUserGameData",             updateLevel) \
  ROUTE(POST, "/Game/GetUserGameData",                getLevel) \
  ROUTE(POST, "/Game/GetHighestLevel",                getHighestLevel) \
  ROUTE(POST, "/Game/GetHighestStarPoint",            getHighestStarPoint) \
  ROUTE(POST, "/StudyStatus/GetCate3GameTest",        getScores) \
  ROUTE(POST, "/StudyStatus/GetCate3GameTestById",    getScoresById) \
  ROUTE(POST, "/StudyStatus/AddCate3GameTest",        addScores) \
  ROUTE(POST, "/StudyStatus/UpdateCate3GameTest",     updateScores) \
  ROUTE(POST, "/StudyData/TestDataExists",            testDataExists) \
  ROUTE(POST, "/StudyData/GetTestData",               getTestData) \
  ROUTE(POST, "/StudyData/UploadTestData",            uploadTestData) \
  ROUTE(GET,  "/TestPicture/",                        getTestPicture) \
  ROUTE(POST, "/StudyData/UpdateStudyResult",         updateStudyResult) \
  ROUTE(POST, "/StudyData/GetStudyResultData",        getStudyResult) \
  ROUTE(POST, "/StudyData/GetStudyResultDataNoAnswer", getStudyResultNoAnswer) \
  ROUTE(POST, "/StudyData/GetStudyResultMenuList",    getStudyResultMenuList) \
  ROUTE(POST, "/StudyData/AddEvaluationComment",      saveComment) \
  ROUTE(POST, "/StudyData/UpdateEvaluationComment",   saveComment) \
  ROUTE(POST, "/StudyData/GetEvaluationComment",      getComment) \
  ROUTE(POST, "/StudyStats/GetStudyDataGlobalAverage", getGlobalAverage) \
  ROUTE(POST, "/StudyStats/GetDistributionEvalDataList", getDistribution) \
  ROUTE(GET,  "/StudyStats/GetLatestStudyResultStats", getLatestChapter) \
  ROUTE(POST, "/Match/Rooms",                         matchRooms)
// clang-format on

// Answers with the reply's text; a Refused or Malformed thrown here becomes "fail".
#define DECLARE_ROUTE(verb, path, function) std::string function(Records& records, const Request& in);
// Turns each row into a declaration and drops its verb and path: the first becomes std::string
// login(Records& records, const Request& in). The table takes the macro as its parameter, so the
// same rows can be expanded for another purpose without being written twice. saveComment stands in
// two rows and is declared twice, which C++ allows. A row only declares its function; the
// definition must have exactly this signature, or the linker will not find it once it is used.
// What follows a path reaches the function as in.tail: for "/TestPicture/a.png", getTestPicture
// gets "a.png".
ROUTES(DECLARE_ROUTE)
#undef DECLARE_ROUTE
