/*
 * Puts the model of a gift on the turning stage. Present hands each row to ShowModel, which
 * chooses by mode_type between a standalone model, the player's own figure dressed by ShowOnMe,
 * and an empty stage.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>The page of the gift shop that sells an outfit: what is in it stands there, and can be turned.</summary>
public sealed class FashionGiftView : SingleGiftView
{
    const int Pet = 1, Mount = 2, Wings = 3, Sprite = 4, WeaponLook = 5, FashionLook = 7, Equipment = 8;
    const float Whole = 100;

    [Child("go_model_root")] TurningModel stage;

    protected override void Present(SysGiftVo row) => ShowModel(row);

    public void ShowModel(SysGiftVo cfg)
    {
        // The ratio is a percentage, so 150 gives 1.5; 0 counts as unset and gives 1.
        float size = cfg.model_ratio == 0 ? 1 : cfg.model_ratio / Whole;
        uint first = cfg.model.FirstOrDefault();
        switch (cfg.mode_type)
        {
            case Pet: stage.Show(BaseDataMgr.instance.GetSysPet(first) is { } pet ? DisplayCreater.CreatePet((uint)pet.model) : null, size); break;
            case Mount: stage.Show(DisplayCreater.CreatMount(first, null), size); break;
            case Wings: stage.Show(DisplayCreater.CreatWing(first, null), size); break;
            case Sprite: stage.Show(DisplayCreater.CreatDeedSprite(first, null), size); break;
            // One look per job, with jobs counted from 1: job 3 reads index 2, and a list too
            // short gives 0.
            case WeaponLook: ShowOnMe(cfg.model.ElementAtOrDefault(MeVo.instance.job - 1)); break;
            case FashionLook: ShowOnMe(cfg.model.ElementAtOrDefault(MeVo.instance.sex - 1)); break;
            case Equipment: stage.Show($"Model/Weapon/{first}.assetbundle", size); break;
            default: stage.Clear(); break;
        }
    }

    void ShowOnMe(uint look)
    {
        // The figure must be on the stage first, because the next line reads it back from
        // stage.Display.
        stage.ShowMe();
        DisplayCreater.ChangeFashion(stage.Display as RoleDisplay, [look]);
    }
}
