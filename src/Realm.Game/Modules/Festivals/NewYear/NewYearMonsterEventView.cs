/*
 * Runs a countdown beside the offered help. A click asks for that help; if none was chosen when
 * the time is up, a random one is asked for. The offers are read from the Mode, which the server
 * fills.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>Help against the festival monster: the player takes one of those that are offered, or the countdown does.</summary>
public sealed class NewYearMonsterEventView : BaseView<NewYearMonsterEventView>
{
    const int Seconds = 10;

    public override bool IgnoresKeys => true;

    [Child("lab_desc")] UILabel lab_desc;
    [Child("grid_")]    UIGrid grid_;

    int times;
    bool hasChosen;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    public override void HandleAfterOpenView()
    {
        (times, hasChosen) = (Seconds, false);
        Opening.Repeat(1, 1, 0, Step);
        ShowTimer();
        ShowEvent();
    }

    void Step()
    {
        times--;
        ShowTimer();
    }

    public void ShowTimer()
    {
        // Shows 10 down to 1. From 0 on, the window closes if nothing is offered or the player is
        // off the monster's map; otherwise a random offer is requested unless hasChosen is set.
        if (times >= 1) lab_desc.text = Word("NewYearMonsterEventView_100", times);
        else if (Mode.monsterEventList is not { Count: > 0 } list || !MapParser.Instance.IsYearMonsterMap) CloseView();
        else if (!hasChosen) NewYearActivityControl.Instance.Request_154_4(list[MathUtils.Random(list.Count)]);
    }

    public void ShowEvent() => grid_.Fill<HelpItem, ushort>(Mode.monsterEventList ?? [], OnClick);

    void OnClick(ushort id)
    {
        // Keeps the countdown from asking for a random help after the player's own choice.
        hasChosen = true;
        NewYearActivityControl.Instance.Request_154_4(id);
    }

    sealed class HelpItem : UIEntry<ushort>
    {
        const string Shine = "20080";

        [Child("lab_name")] UILabel lab_name;
        [Child("effect")]   EffectSlot effect;

        protected override void Show()
        {
            node.Name = $"{data}";
            // The table writes a line break as a backslash and an n, which must become a real one.
            lab_name.text = BaseDataMgr.instance.GetDataById<SysDungeonEnventVo>(data)?.name.Replace("\\n", "\n") ?? "";
            effect.Show(Shine, true);
        }
    }
}
