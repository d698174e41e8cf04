/*
 * Loads a model and its texture without a record, and keeps an action going on it. Create starts
 * the load, LoadModelCallBack takes the body and repeats the action that PlayAction remembered,
 * and CheckReplaceAssets loads again when CheckReplacePart agrees.
 */
namespace Realm.Game.Scene.Display;

/// <summary>A bare model for a window: wings, a mount, a sprite. It has no record.</summary>
public class UnitDisplay : BaseDisplay
{
    string? modelUrl, textureUrl, curAction;

    public void Create(string modelUrl, string? textureUrl, OnFinish? callback, bool fast)
    {
        (this.modelUrl, this.textureUrl, this.callback) = (modelUrl, textureUrl, callback);
        IsUsing = true;
        gameObject = new SceneObject(GetType().Name);
        DoLoadMode(modelUrl, textureUrl);
    }

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
        if (curAction != null) PlayAction(curAction);
    }

    /// <summary>Goes on with it after every new body.</summary>
    public void PlayAction(string actionName)
    {
        curAction = actionName;
        // Without a body, or while bodyR is set, the name is just remembered for
        // LoadModelCallBack.
        if (!bodyR && body.Alive() && body.GetBelow<Engine.Models.ClipPlayer>() is { } player && player.Has(actionName)) player.Play(actionName);
    }

    public override void CheckReplaceAssets()
    {
        if (vo != null)
        {
            base.CheckReplaceAssets();
            return;
        }
        if (!CheckReplacePart(bodyR, bodyTextureR, modelUrl, textureUrl)) return;
        // Reset before loading, because PlayAction starts nothing while bodyR is set.
        bodyR = bodyTextureR = false;
        DoLoadMode(modelUrl, textureUrl);
    }
}
