namespace Realm.Game.Common.Util;

/// <summary>Package addresses of models, effects and stories. Without a valid id there is nothing to load: an empty text.</summary>
public static class UrlUtils
{
    const string Monster = "Monster", Role = "Role";

    public static bool isIdValid(string? id) => !string.IsNullOrEmpty(id) && id != "0";

    public static string monsterModeUrl(string model, byte model_url) => isIdValid(model) ? Model(model_url == 1 ? Monster : Role, model) : "";

    public static string monsterMappingUrl(string model, int print, byte model_url) =>
        isIdValid(model) ? Material(model_url == 1 ? Monster : Role, model, print) : "";

    public static string npcModeUrl(string model, byte model_url) =>
        isIdValid(model) && model_url == 0 ? $"Model/Npc/{model}/Model/NPC_{model}.assetbundle" : monsterModeUrl(model, model_url);

    /// <summary>Nothing for the models of NPCs, which carry their materials.</summary>
    public static string? npcMappingUrl(string model, int print, byte model_url) =>
        isIdValid(model) && model_url == 0 ? null : monsterMappingUrl(model, print, model_url);

    static string Model(string folder, string model) => $"Model/{folder}/{model}/Model/{model}.assetbundle";
    static string Material(string folder, string model, int print) => $"Model/{folder}/{model}/FBX/Materials/{print}.assetbundle";

    public static string monsterBustUrl(string id) => isIdValid(id) ? $"Model/Monster/{id}_bust/Model/{id}.assetbundle" : "";
    public static string roleBustUrl(string id) => isIdValid(id) ? $"Model/Role/{id}_bust/Model/BIP.assetbundle" : "";
    public static string roleModeUrl(int carser, int sex) => carser < 1 || sex < 0 ? "" : $"mode/role/{carser}_{sex}/{carser}_{sex}";

    public static string GetSkillEffectUrl(string effectId) => Effect("Skill", effectId);
    public static string GetUIEffectUrl(string effectId) => Effect("UI", effectId);
    public static string GetMainEffectUrl(string effectId) => Effect("Main", effectId);
    public static string GetStorySceneEffectUrl(string effectId) => Effect("Main", effectId);
    public static string GetStoryMovieEffectUrl(string effectId) => Effect("Story/Movie", effectId);
    public static string GetStoryScriptUrl(string name) => $"Xml/Story/{name}.assetbundle";

    static string Effect(string folder, string id) => isIdValid(id) ? $"Effect/{folder}/{id}.assetbundle" : "";

    /// <summary>What the start-up configuration names for the login screen; the updater fills it in.</summary>
    public static string login_logo = "", login_bg = "";

    public static string GetLogoUrl() => $"UI/Login/logo/{(login_logo == "" ? "S1-LOGO" : login_logo)}.assetbundle";

    /// <summary>An effect's id, or "loginBgEffect" when the background is a picture file.</summary>
    public static string GetLogoBg() => login_bg.Contains('.') ? "loginBgEffect" : login_bg == "" ? "30015" : login_bg;
}
