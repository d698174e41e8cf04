/*
 * Shows one topic at a time, chosen by two rows of toggles. Each choice ends in Show, whose number
 * picks the name, the text and the picture together. The elf has topic 1; the gear toggle opens a
 * second row with topics 11 to 13.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>Explains the elf, its gear, its types and its skills.</summary>
public sealed class FightElfRuleView : FightElfPage<FightElfRuleView>
{
    const int Elves = 1, FirstOfGear = 11, Topics = 3;

    [Child("texture")]   UITextureLoader load;
    [Child("type/1")]    UIToggle tog_elf;
    [Child("type/2")]    UIToggle tog_equip;
    [Child("subType")]   SceneObject go_subType;
    [Child("subType/1")] UIToggle tog_equipDesc;
    [Child("subType/2")] UIToggle tog_elfType;
    [Child("subType/3")] UIToggle tog_skill;
    [Child("name")]      UILabel lab_name;
    [Child("desc")]      UILabel lab_desc;

    int curType = Elves;

    public override void Init()
    {
        tog_elf.onChange = tog_equip.onChange = OnTypeStateChange;
        tog_equipDesc.onChange = tog_elfType.onChange = tog_skill.onChange = OnSubTypeStateChange;
    }

    /// <summary>
    /// The page is filled through the toggle's handler, not directly.
    /// </summary>
    public override void HandleAfterOpenView() => tog_elf.ForceOn();

    void OnTypeStateChange(bool b)
    {
        if (!b) return;
        go_subType.Active = tog_equip.value;
        // Passes the choice on to the second row, whose own handler then calls Show.
        if (tog_equip.value) tog_equipDesc.ForceOn();
        else Show(Elves);
    }

    void OnSubTypeStateChange(bool b)
    {
        // The skill toggle is what remains when the other two are off: 11 + 2 gives topic 13.
        if (b) Show(FirstOfGear + (tog_equipDesc.value ? 0 : tog_elfType.value ? 1 : Topics - 1));
    }

    void Show(int topic)
    {
        curType = topic;
        UpdateInfo();
    }

    /// <summary>
    /// A new topic needs a name, a text and a texture under the same number, and its keys listed
    /// here. Texts carry a line break as a backslash and an n, which is turned into a real one.
    /// </summary>
    [TextKeys("FightElfRule_", 1, 1, 1), TextKeys("FightElfRule_", 11, 13, 1), TextKeys("FightElfRuleName_", 1, 1, 1), TextKeys("FightElfRuleName_", 11, 13, 1)]
    void UpdateInfo()
    {
        (lab_name.text, lab_desc.text) = (Word("FightElfRuleName_" + curType), Word("FightElfRule_" + curType).Replace(@"\n", "\n"));
        load.Load("TextureTemp/texture/ui/texture/zl_xtjs_" + curType);
    }

    public override void HandleBeforeCloseView()
    {
        FightElfView.Instance.SetMainVisible(true);
        base.HandleBeforeCloseView();
    }
}
