/*
 * Checks three conditions in each frame of the fight (being alive, having at least half health,
 * being quick) and redraws a star only when its state flips. Update feeds Show, which compares
 * with flags; the RESULT code sets stop, which freezes the stars until the next opening.
 */
namespace Realm.Game.Modules.Bloodline.Ruin;

/// <summary>Over a fight in the ruin: whether its three stars can still be had.</summary>
public sealed class BloodRuinBattleView : BattleNodeView<BloodRuinBattleView>
{
    /// <summary>Who takes less has the star for it.</summary>
    const int SecondsOfStar = 13;
    const string Met = "star02", Unmet = "star01";
    static readonly Color32 metColor = new(255, 222, 107), unmetColor = new(229, 229, 228);

    [Child("panel/item1/star")] UISprite star1;
    [Child("panel/item2/star")] UISprite star2;
    [Child("panel/item3/star")] UISprite star3;
    [Child("panel/item1/lab")]  UILabel label1;
    [Child("panel/item2/lab")]  UILabel label2;
    [Child("panel/item3/lab")]  UILabel label3;

    /// <summary>
    /// Null means not drawn yet, so the first Show after clearing draws in any case.
    /// </summary>
    readonly bool?[] flags = new bool?[3];
    /// <summary>The fight is decided: what happens now changes nothing.</summary>
    bool stop;

    public override void RegisterUpdateHandler() => Listen(BloodRuinMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        stop = false;
        Array.Clear(flags);
        for (int i = 0; i < flags.Length; i++) Show(i, true);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == BloodRuinMode.RESULT) stop = true;
    }

    public override void Update()
    {
        base.Update();
        if (stop) return;
        var me = MeVo.instance;
        Show(0, me.CurHp != 0);
        // With 101 Hp, 50 left is too little (100) and 51 is enough (102). Healing brings the star
        // back.
        Show(1, me.CurHp * 2 >= me.Hp);
        // 12 seconds still count, 13 do not.
        Show(2, MapMode.PassTime < SecondsOfStar);
    }

    void Show(int condition, bool met)
    {
        if (flags[condition] == met) return;
        flags[condition] = met;
        var (star, label) = condition switch { 0 => (star1, label1), 1 => (star2, label2), _ => (star3, label3) };
        (star.spriteName, label.color) = (met ? Met : Unmet, met ? metColor : unmetColor);
    }
}
