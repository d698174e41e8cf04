/*
 * Puts one camp of HangUpMainView on the picture, either as a flat head in a ring or as a turning
 * model. Show fills the labels and always ends with the head; ShowModel and HideModel then switch
 * between the two as the camp is chosen and left.
 */
namespace Realm.Game.Modules.HangUp.Online;

/// <summary>A camp on the picture of its region: the head of its monster, or while it is chosen the whole of it.</summary>
sealed class CampItem
{
    const string Appears = "10485";
    const uint Alive = 100000;

    [Child("head")]     UISprite head;
    [Child("ring")]     SceneObject ring;
    [Child("monster")]  TurningModel monster;
    [Child("effect")]   EffectSlot changeEffect;
    [Child("lab_name")] UILabel lab_name;
    [Child("lab_lvl")]  UILabel lab_lvl;
    [Child("stars")]    SceneObject stars;
    [Child("stare")]    UILabel stare;

    public CampItem(SceneObject node) => Binder.Bind(this, Node = node, nameof(CampItem));

    public SceneObject Node { get; }

    /// <summary>
    /// Takes the first two numbers and ignores further ones: 120, -40, 7 gives (120, -40, 0). With
    /// fewer than two, or none, the camp lies at the origin.
    /// </summary>
    public static Vector3 PlaceOf(SysSodom camp) => camp.mon_pos is [var x, var y, ..] ? new(x, y, 0) : Vector3.Zero;
    public static SysMonsterVo? MonsterOf(SysSodom camp) => BaseDataMgr.instance.GetDataById<SysMonsterVo>(camp.monster);

    public void Show(SysSodom camp, string mark)
    {
        var kind = MonsterOf(camp);
        Node.LocalPosition = PlaceOf(camp);
        (lab_name.text, lab_lvl.text) = kind == null ? ("", "") : (kind.name, Word("HangUpMainView.Level", kind.lvl));
        head.spriteName = kind?.icon.ToString() ?? "";
        (stare.text, stare.Owner.Active) = (mark, mark != "");
        // The index starts at 0, so a star_lvl of 3 gives star_02 to children 0, 1 and 2.
        foreach (var (index, star) in stars.Children.Index())
            star.Get<UISprite>()!.spriteName = index < camp.star_lvl ? "star_02" : "star_01";
        // Brings a node that still showed a model back to its head.
        HideModel();
    }

    public void ShowModel(SysMonsterVo kind)
    {
        (head.Owner.Active, ring.Active, monster.Owner.Active) = (false, false, true);
        changeEffect.Play(Appears);
        var vo = new MonsterVo { monsterId = (uint)kind.id, Type = DisplayType.MONSTER, Name = "monster", CurHp = Alive };
        monster.Show(DisplayCreater.CreateMonster(vo));
    }

    public void HideModel()
    {
        monster.Clear();
        changeEffect.Stop();
        (head.Owner.Active, ring.Active, monster.Owner.Active) = (true, true, false);
    }
}
