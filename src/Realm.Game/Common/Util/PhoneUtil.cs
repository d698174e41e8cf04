namespace Realm.Game.Common.Util;

/// <summary>What only a handheld device can do. On a desktop the system keeps the screen awake, and nothing vibrates.</summary>
public static class PhoneUtil
{
    public static void DonotSleep() { }
    public static void Vibrate() { }
}
