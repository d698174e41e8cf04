/*
 * Turns table records into loaders that are appended to a list the caller owns, so several calls
 * can fill one list; monsters are told apart by sets that live for one call, sounds by the
 * addresses already in the list.
 */
namespace Realm.Game.Scene.Map;

/// <summary>Lists the packages that a map's monsters and a skill's sounds need, for scripts that load them ahead.</summary>
public static class MapResourceCollection
{
    /// <summary>Marks the loader of an effect.</summary>
    const int EffectKind = 8;

    public static void getMapMonsters(List<AssetBundleLoader> results, MapDataVo target)
    {
        // Keyed by resource, not by monster: ten elements with the same model and effect add one
        // pair of model packages and one effect.
        HashSet<int> models = [], effects = [];
        foreach (var element in target.elements)
        {
            if (element.itemType != ItemTypeConstant.MONSTER || BaseDataMgr.instance.getSysMonsterVo((uint)element.id) is not { } monster) continue;
            if (models.Add((int)monster.res))
            {
                results.Add(new($"Model/Monster/{monster.res}/Model/{monster.res}.assetbundle"));
                results.Add(new($"Model/Monster/{monster.res}/FBX/Materials/{monster.print}.assetbundle"));
            }
            // Stands outside the model check, since monsters that share a model can differ in
            // their effect.
            if (monster.born_effect > 0 && effects.Add(monster.born_effect))
                results.Add(new(UrlUtils.GetMainEffectUrl($"{monster.born_effect}")) { data2 = EffectKind });
        }
    }

    public static bool IsUrlExistInList(string url, List<AssetBundleLoader> results) => results.Exists(loader => loader.url == url);

    /// <summary>
    /// With sound_id [[5, 0], [5]] and sound_hit [7], an empty list gets the loaders of 5 and 7; an
    /// unknown skill adds nothing.
    /// </summary>
    public static void getSkillSoundById(uint skillId, List<AssetBundleLoader> results)
    {
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is not { } skill) return;
        foreach (uint sound in skill.sound_id.SelectMany(sounds => sounds).Concat(skill.sound_hit))
        {
            string url = SoundMgr.Instance.GetSkillSoundAssetPath($"{sound}");
            if (sound != 0 && !IsUrlExistInList(url, results)) results.Add(new(url));
        }
    }
}
