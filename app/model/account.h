// Users and their devices, as they travel to and from the web service.
#pragma once
#include "engine/base/options.h"
#include "engine/data/json.h"

struct Constants {
  static constexpr int USERTYPE_STUDENT = 1, USERTYPE_TEACHER = 2, USERTYPE_ADMIN = 9;
  static constexpr int USERLEVEL_COMMON = 0, USERLEVEL_ADMIN_LUMO = 3;
};

struct UserDeviceInfo {
  MaybeText DeviceName;
  MaybeText DeviceUniqeId;
  MaybeText DeviceModel;
  MaybeText DeviceType;
  MaybeText DeviceOS;
  MODEL(UserDeviceInfo, DeviceName, DeviceUniqeId, DeviceModel, DeviceType, DeviceOS)
};

struct UserModel {
  int Uid = 0;
  int UserType = 0;  // one of Constants::USERTYPE_…
  MaybeText Email;   // also the name by which a teacher is found and linked
  MaybeText Password;
  MaybeText ConfirmPassword;
  MaybeText CombinedPhoneNumber;
  MaybeText PostCode;
  MaybeText Address;
  MaybeText InstitutionId;  // a student's teacher, by e-mail address; empty without one
  int UserLevel = 0;        // one of Constants::USERLEVEL_…
  Date RegDate;
  MaybeText StudyResult;
  MaybeText UserName;
  int Grade = 0;
  int SmsSend = 1;
  int EmailSend = 1;
  Date LastLoginTime;
  MaybeText InvitedCode;
  MaybeText ParentName;
  MaybeText Country;  // the country's name; the personal study page takes its language from it
  MaybeText CountryCode;
  MaybeText DeviceInfo;    // a UserDeviceInfo as JSON text
  int isSocialSignUp = 0;  // 1 when the account was made through a platform account
  std::optional<UserDeviceInfo> DeviceInfoModel;
  MaybeText Token = "";
  MODEL(UserModel, Uid, UserType, Email, Password, ConfirmPassword, CombinedPhoneNumber, PostCode, Address, InstitutionId, UserLevel, RegDate, StudyResult,
        UserName, Grade, SmsSend, EmailSend, LastLoginTime, InvitedCode, ParentName, Country, CountryCode, DeviceInfo, isSocialSignUp, DeviceInfoModel, Token)
};

struct UserLoginModel {
  MaybeText Email;
  MaybeText Password;
  MaybeText Device;  // a UserDeviceInfo as JSON text
  Date LastLoginTime = Date::now();
  MODEL(UserLoginModel, Email, Password, Device, LastLoginTime)
};

struct Student {
  int Id = 0;
  MaybeText Email;
  MaybeText PhoneNumber;
  MaybeText PostCode;
  MaybeText Address;
  MaybeText InstitutionId;
  MaybeText InstitutionName;
  Date RegDate;
  MaybeText UserName;
  int Grade = 0;
  MODEL(Student, Id, Email, PhoneNumber, PostCode, Address, InstitutionId, InstitutionName, RegDate, UserName, Grade)
};

struct MerchantGUID {
  // The id of the invitation under which accounts are made: the option "merchant-guid", else all zeros.
  static std::string GetMerchantGUID() {
    std::string id = option("merchant-guid");
    return id.empty() ? "00000000-0000-0000-0000-000000000000" : id;
  }
};

struct CountryModel {
  MaybeText CountryName;
  MaybeText CountryCode;
  MODEL(CountryModel, CountryName, CountryCode)
};
