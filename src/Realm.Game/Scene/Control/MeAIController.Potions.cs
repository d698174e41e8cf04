namespace Realm.Game.Scene.Control;

// A hero that fights by itself also drinks by itself, at the shares that its player has set.
public partial class MeAIController
{
    const double LooksAtFlask = 0.5, AnswerTakes = 1.5, BetweenPotions = 10;

    /// <summary>The strongest first. Tonics have a pause of their own; of the others none is gulped after the other either.</summary>
    static readonly uint[] HealthPotions = [.. GoodsConst.Auto_AddHp_Goods, 1002, 1001], ManaPotions = [.. GoodsConst.Auto_AddMp_Goods, 1004, 1003];

    double nextLook;
    // Game time from which each may be drunk again
    double nextHealth, nextMana;

    void CheckPotions()
    {
        double now = Platform.Clocks.Game;
        if (now < nextLook || !isHalfAi && !IsAi || MapMode.InStory || BaseRoleVo is not { CurHp: > 0, isNousepotion: false } me) return;
        nextLook = now + LooksAtFlask;
        if (MapParser.Instance.MapVo is { is_blood: 0 }) return;
        var wish = SystemSettingMode.Instance;
        if (!me.isNouseHp && me.CurHp < me.Hp * (double)wish.AutoEatHpPer) Drink(HealthPotions, ref nextHealth);
        if (!me.isNouseMp && me.CurMp < me.Mp * (double)wish.AutoEatMpPer) Drink(ManaPotions, ref nextMana);
    }

    static void Drink(uint[] potions, ref double next)
    {
        double now = Platform.Clocks.Game;
        if (now < next) return;
        foreach (uint id in potions)
        {
            if (GoodsMode.Instance.GetPGoodsByGoodsId(id) is not { } flask || BaseDataMgr.instance.getGoodsVo(id)?.lvl > MeVo.instance.Level) continue;
            if (GoodsConst.IsAutoEatGoodsId(id))
            {
                if (SkillMode.Instance.IsUseEatCDByGoodsID(id)) return;
                next = now + AnswerTakes;
                SkillMode.Instance.UseRecoverItem(id, true);
            }
            else
            {
                next = now + BetweenPotions;
                GoodsControl.Instance.UseGoods(flask.id, "");
            }
            return;
        }
    }
}
