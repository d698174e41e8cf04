using Realm.Engine.Devices;
using Realm.Game.Login;

namespace Realm.Game.Tests.Rough;

/// <summary>After rough treatment the hero must be free again.</summary>
public abstract class RoughJourney : Journey
{
    const int Patience = 200;

    /// <summary>A yes would end the game. A question that is not there yet to be read may be that one.</summary>
    protected static bool IsAskedToQuit => ConfirmMgr.Instance.GetConfirmView(0) is { IsAsking: true } dialog
        && (!dialog.visible || new UIHand(dialog.gameObject!).Says(LanguageManager.GetWord("QuitAlertView.Message")));

    /// <summary>Escape closes whatever is open, questions are answered, stories and lessons play to their end. Then the hero can walk.</summary>
    protected bool BecomesFree()
    {
        for (int tries = 0; tries < Patience; tries++)
        {
            if (LoginView.Instance.IsOpened || RoleCreateView.Instance.IsOpened) SignInAnew();
            if (GuideScriptManager.IsInGuide) ObeyGuide();
            else if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true, MustStay: true }) Press(Key.Enter);
            else if (IsAskedToQuit || !Stands() || ViewManager.Topmost() is not null and not IView { MustStay: true }) Press(Key.Escape);
            else if (Walks()) return true;
            Frames(30);
        }
        return false;
    }

    /// <summary>Gives an order that may come at a bad moment.</summary>
    protected void Try(string order)
    {
        try { Order(order); }
        catch (JourneyException) { }
    }

    /// <summary>What keeps the hero.</summary>
    protected static string Captor => $"on top lies {ViewManager.Topmost()}; {Anywhere.Reading()}";

    bool Walks()
    {
        if (Hero.IsDie) Try("hp 100000");
        float from = Hero.Position.X;
        foreach (var key in (Key[])[Key.Right, Key.Left])
        {
            HoldKeys(key);
            Frames(20);
            HoldKeys();
            if (MathF.Abs(Hero.Position.X - from) > 0.3f) return true;
        }
        return false;
    }
}
