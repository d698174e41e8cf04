/*
 * Holds the open timed activities and the flags of their shortcut. SetClickedTrue is what changes
 * the flags and tells listeners; several other methods do nothing.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class LimitActFastModel : BaseMode<LimitActFastModel>
{
    public const int Update_click = 187;

    /// <summary>The shortcut to a timed activity has been used.</summary>
    public bool clicked;
    public void Init() { }
    public const int UPDATE = 255, Update_key = 170, Update_predition = 204;
    public List<SysCrontabActivity> OpeningActList = [];
    public bool showTalk;
    public bool Has() => OpeningActList.Count > 0;
    /// <summary>
    /// Gives null on an empty list, so Has or a null check must come first.
    /// </summary>
    public SysCrontabActivity? GetFrist() => OpeningActList.FirstOrDefault();
    public void BootPreditionActCheck() { }
    public void SetClickedTrue()
    {
        (clicked, showTalk) = (true, false);
        // Told after both flags are set, so listeners read the new values.
        DataUpdate(Update_click);
    }
    public void UpdateMsg_53_8() { }
}
