/*
 * Numbers the difficulties by their place among a section's nodes, so the order matters.
 */
namespace Realm.Game.Modules.Dungeons;

public enum CopyType : byte { Common, Elite, Hard }
