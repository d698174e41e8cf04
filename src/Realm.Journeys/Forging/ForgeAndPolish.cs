/*
 * Forges two slots and polishes a third value, reading the numbers from the game's own state and
 * comparing them with what the pages show. The goods given at the start are just enough, so the
 * later steps also show what happens when they run out. SignInAnew comes before the last checks,
 * which therefore prove that the work was kept.
 */
namespace Realm.Journeys.Forging;

/// <summary>
/// Two forged slots reach the first bonus; one slot of a piece with all its stars is polished, and its tips show the value.
/// </summary>
public sealed class ForgeAndPolish : WorkshopJourney
{
    const uint DragonfireArmour = 102100302;

    /// <summary>
    /// The second polished value, as the index starts at 0. A piece must be worn at position 2
    /// before this is read.
    /// </summary>
    static uint SecondSlot => RoleMode.Instance.getEquipByPos(2, 0)!.equip[0].polishAttrs[1].attrVal;

    protected override void Play()
    {
        Begin(Job.Knight, level: 40);
        Order($"wear {DragonfireArmour}");
        Give(Ember, 4);
        Give(Stone);
        var window = OpenDoor<AlchemyView>("btn_lianbaolu");
        Until(() => window.Shows("function/chb_menu_gaizao/hhhd"));
        // Taken before the first forge, because the gain is later measured from here.
        var power = Me.fightPoint;
        window.Tap("function/chb_menu_gaizao");
        var page = Opened<NewForgeView>();
        See("Brave Weapon: level 1", page);
        // A double tap forges once: the page goes on to the armour, and one more tap makes two
        // forged.
        page.DoubleTap("btn_forge");
        Wait(1);
        See("Brave Armour: level 1", page);
        page.Tap("btn_forge");
        See("Brave set (2 forged)", page);
        Until(() => Me.fightPoint - power == ulong.Parse(page.Text("lab_fight")), "the page counts the power as the world does");
        Require(ForgeMode.Instance.GetFight(1) > PlayerConst.GetFightPointByKeyValue(ForgeMode.Instance.GetBaseAttr(1)),
            "a bonus is reached");
        Wait(1);
        Picture("two slots have reached the first bonus");
        // The Ember is used up after two forges, so this third tap leads to where more is found.
        page.Tap("btn_forge");
        See("Recycling", Opened<GoodsGuideToGetView>());
        Close<GoodsGuideToGetView>();

        window.Tap("function/chb_menu_Alchemy");
        window.Tap("Alchemy/alchemyTog/chb_menu_attachMagic");
        page = Opened<AttachMagicView>();
        uint before = SecondSlot;
        page.Tap("pos/1");
        page.Tap("btn_polish");
        Until(() => SecondSlot > before);
        // Kept as text before the new sign-in, so that the tips are held against the old value.
        string polished = $"HP: {SecondSlot}";
        See(polished, page);
        See("0/1", page);
        Picture("the second slot is polished");

        SignInAnew();
        Require(ForgeMode.Instance.GetPosLvl(2, 1) == 1);
        OpenBag();
        Opened<EquipList>().Goods(DragonfireArmour).Tap();
        See(polished, Opened<EquiptTipsView>());
        Picture("the tips show the new value");
    }
}
