/*
 * Names the numbers for gift types and sign-in states; HaveSign follows CanSign as 2.
 */
namespace Realm.Game.Modules.Welfare.SignIn;

public static class LoginAwardConst
{
    public enum GiftType { ActivationCode = 1 }
    public enum SignState { CanSign = 1, HaveSign }

    // For scripts.
    public enum GetStatus { UuReceive, Receive, HaveReveive }
    public enum AchieveGetState { UuReceive, Receive, HaveReveive }
}
