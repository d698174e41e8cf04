/*
 * Gives the gift type of activation codes its number, 1.
 */
namespace Realm.Game.Modules.Welfare;

public static class LoginAwardConst
{
    public enum GiftType { ActivationCode = 1 }
}
