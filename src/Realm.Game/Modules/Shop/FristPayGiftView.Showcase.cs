/*
 * Turns a day's row of the table into one figure: a title over a copy of the player, a weapon, a
 * fashion on the player, or a pet, mount, wings or sprite. ShowModel takes away the old figure and
 * then chooses by the row. Weapons and title effects arrive later through callbacks, which compare
 * the wish they were asked under with the present one; DestroyAll raises that number, so late
 * arrivals are dropped. The figures hang under go_model_root.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Shop;

// The best of a day's goods, as a figure: models load in any order, and only the last one that was asked for stays.
public sealed partial class FristPayGiftView
{
    const int Pet = 1, Mount = 2, Wings = 3, Sprite = 4, Fashion = 5, Weapon = 8;
    const int TitleText = 1, TitlePicture = 2, TitleEffect = 3;
    const int CopyScale = 150, CopyAngle = 180, CopyTilt = 345;
    /// <summary>Places are written for a smaller screen.</summary>
    const float Larger = 1.5f;
    /// <summary>
    /// These come to -337.5, -210 and -337.5, -202.5, so a floating figure moves by 7.5.
    /// </summary>
    static readonly Vector3 place = new Vector3(-225, -140, 0) * Larger, raised = new Vector3(-225, -135, 0) * Larger;

    [Child("go_root/spin_")]                    UIDragRotate spin_;
    [Child("go_root/go_model_root")]            SceneObject go_model_root;
    [Child("go_root/go_model_root/lab_title")]  UILabel lab_title;
    [Child("go_root/go_model_root/sp_title")]   UISprite sp_title;
    [Child("go_root/go_model_root/tex_weapon")] UITextureLoader tex_weapon;

    /// <summary>
    /// Must be set before the first ShowModel, which starts it through Float.
    /// </summary>
    TweenPosition tw = null!;
    int curShowType;
    /// <summary>An answer of the server draws the day again, but its figure stays.</summary>
    SysInitialCharge? shown;
    /// <summary>Counts what was asked for.</summary>
    int wish;
    /// <summary>A weapon or the effect of a title; the effect of a weapon.</summary>
    SceneObject? model, effect;
    /// <summary>
    /// The first holds a pet, mount, wings or sprite, the second a copy of the player. Both need
    /// Dispose, unlike the plain scene objects above.
    /// </summary>
    BaseDisplay? display, meDisplay;

    /// <summary>
    /// When off, both ends are the same place, so restarting the tween brings the figure back and
    /// holds it still.
    /// </summary>
    void Float(bool on)
    {
        (tw.from, tw.to) = (on ? raised : place, place);
        tw.Restart();
    }

    public void ShowModel(SysInitialCharge cfg)
    {
        // The same row keeps its figure, and loads still on their way stay valid because the wish
        // is not raised.
        if (cfg == shown) return;
        Float(false);
        DestroyAll();
        // Has to come after DestroyAll, which empties it; the other way round each call would
        // build the figure again.
        shown = cfg;
        tex_weapon.Owner.LocalScale = Vector3.Zero;
        curShowType = cfg.model1_type;
        int job = MeVo.instance.job - 1;
        // Each job has its own ids, with jobs counted from 1. A job without a row gets an empty
        // list, hence id 0 and no figure.
        uint[] ids = cfg.model1_id.ElementAtOrDefault(job) ?? [];
        float ratio = cfg.model1_ratio.FirstOrDefault();
        // The angles are shared by all jobs, while the offset is chosen by job.
        var (turned, offset) = (Place(cfg.show_angle1.Select(angle => (float)angle)), Place((cfg.mode_offset.ElementAtOrDefault(job) ?? []).Select(side => (float)side)));
        // A title wins over the model: the ids are not looked at, and the player's copy stands
        // beneath it.
        if (cfg.title1 != 0)
        {
            ShowTitle((uint)cfg.title1, ratio / 100, offset);
            var copy = DisplayCreater.CloneMe(go_model_root, Vector3.Zero, spin_, CopyScale, CopyAngle, -1, CopyTilt, widget: tex_gg);
            meDisplay = copy;
            copy.PlayShowAnimation();
            return;
        }
        // Takes away what an earlier title may have left, before any of the returns below.
        lab_title.text = "";
        sp_title.Owner.Active = false;
        uint id = ids.FirstOrDefault();
        if (id == 0) return;
        if (curShowType == Weapon)
        {
            ShowWeapon(id, ids.ElementAtOrDefault(1), ratio, turned, offset);
            return;
        }
        if (curShowType == Fashion)
        {
            meDisplay = DisplayCreater.CloneMe(id, go_model_root, Vector3.Zero, true, spin_, ratio, (int)turned.Y, -1, (int)turned.X, (int)turned.Z, tex_gg);
            return;
        }
        // An unknown type gives null, and nothing is shown.
        display = curShowType switch
        {
            Pet => DisplayCreater.CreatePet(id),
            Mount => DisplayCreater.CreatMountByModelId(id, null),
            Wings => DisplayCreater.CreatWing(id, null),
            Sprite => DisplayCreater.CreatDeedSprite(id, null),
            _ => null,
        };
        // The angles are passed as Y first, then X and Z after the rotator, not in the order of
        // the vector.
        display?.AddToUINode(go_model_root, offset, ratio, (int)turned.Y, -1, spin_, (int)turned.X, (int)turned.Z, tex_gg);
    }

    /// <summary>Numbers of a table; those that are missing count as 0.</summary>
    static Vector3 Place(IEnumerable<float> numbers) => numbers.ToArray() is [var x, var y, var z, ..] ? new(x, y, z) : Vector3.Zero;

    // ---- weapons

    void ShowWeapon(uint id, uint effectId, float ratio, Vector3 turned, Vector3 offset)
    {
        Float(true);
        if (LoginMode.IsAttention)
        {
            tex_weapon.Owner.LocalScale = Vector3.One;
            // The switch binds tighter than the plus, so it picks only the file name: job 2 loads
            // schl_fa, and jobs other than 1 and 2 load schl_gong.
            tex_weapon.Load("TextureTemp/texture/ui/texture/" + MeVo.instance.job switch { 1 => "schl_jian", 2 => "schl_fa", _ => "schl_gong" });
            return;
        }
        // Kept for the callbacks. If this is 4 and another row is chosen before the load ends,
        // wish is 5 and Take refuses the weapon.
        int asked = wish;
        BatchLoader.LoadUnit($"Model/Weapon/{id}.assetbundle", null, (loaded, _, _) =>
        {
            if (Take(loaded, asked, "model", ratio * Larger, turned, offset)) model = loaded;
        }, Priority.UIObj);
        if (effectId == 0) return;
        // Loads apart from the weapon, so either may come first or fail alone. The row's ratio
        // scales the weapon but not its effect.
        BatchLoader.LoadUnit(UrlUtils.GetUIEffectUrl($"{effectId}"), null, (loaded, _, _) =>
        {
            if (Take(loaded, asked, "effect", Larger, turned, offset)) effect = loaded;
        }, Priority.UIObj);
    }

    /// <summary>Puts something that has loaded into its place, unless the player has gone on meanwhile.</summary>
    bool Take(SceneObject? loaded, int asked, string name, float scale, Vector3 turned, Vector3 offset)
    {
        if (!loaded.Alive()) return false;
        // A late object is in no field yet, so DestroyAll cannot reach it and it must be destroyed
        // here.
        if (asked != wish)
        {
            loaded.Destroy();
            return false;
        }
        go_model_root.LocalAngles = Vector3.Zero;
        loaded.Name = name;
        SetMode(loaded, turned, offset);
        loaded.LocalScale = new(scale);
        return true;
    }

    void SetMode(SceneObject go, Vector3 angle, Vector3 posOffset)
    {
        go.SetLayer(Layers.Mode);
        // The parent comes first, because the angles and the place set next are meant relative to
        // it.
        go.SetParent(go_model_root, keepWorldPlace: false);
        (go.LocalAngles, go.LocalPosition) = (angle, posOffset * Larger);
        UIDrawBinding.Bind(go, tex_gg, go == effect ? 2 : 1);
    }

    // ---- titles

    /// <summary>Over the figure, which stays.</summary>
    void ShowTitle(uint titleId, float scale, Vector3 offset)
    {
        // At most one of text, picture and effect is shown. If the title is not in the table, the
        // text is emptied, the picture hidden and nothing loaded.
        var title = BaseDataMgr.instance.GetDataById<SysTitleVo>(titleId);
        lab_title.text = title is { res_type: TitleText } ? title.name : "";
        sp_title.Owner.Active = title is { res_type: TitlePicture };
        lab_title.Owner.LocalPosition = sp_title.Owner.LocalPosition = offset * Larger;
        if (title is { res_type: TitlePicture }) sp_title.SetTitleIcon(title.res_id);
        if (title is not { res_type: TitleEffect }) return;
        int asked = wish;
        Opening.Load<SceneObject>(UrlUtils.GetUIEffectUrl($"{title.res_id}"), template =>
        {
            // Nothing has been cloned yet, so a late answer can simply be ignored, unlike in Take.
            if (template == null || asked != wish) return;
            // Kept as the model, so that DestroyModel removes it with the next figure.
            model = template.Clone(go_model_root);
            (model.Name, model.LocalPosition) = ("effect", offset * Larger);
            model.SetLayer(go_model_root.Layer);
            model.GetOrAdd<EffectDepth>().AddLayer(tex_gg, Layers.Name(go_model_root.Layer));
        });
    }

    // ---- taking away

    void DestroyAll()
    {
        // Makes each load still on its way out of date, so that none can add to the next figure.
        wish++;
        shown = null;
        DestroyModel();
        DestroyEffect();
        DestroyDisply();
        DestroyMe();
    }

    void DestroyModel()
    {
        // The field is emptied after destroying, so a second call does nothing; the three methods
        // below do the same.
        model?.Destroy();
        model = null;
    }

    void DestroyEffect()
    {
        effect?.Destroy();
        effect = null;
    }

    void DestroyDisply()
    {
        display?.Dispose();
        display = null;
    }

    void DestroyMe()
    {
        meDisplay?.Dispose();
        meDisplay = null;
    }
}
