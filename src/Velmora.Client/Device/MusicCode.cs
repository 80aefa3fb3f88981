namespace Velmora.Device;

/// <summary>All music by its name.</summary>
public static class MusicCode
{
    public const string Title = "bgm_title";
    public const string Prologue = "bgm_prologue";
    public const string PrologueBattle = "bgm_prologue_battle";
    public const string SelectCharacter = "bgm_selectcharacter";
    public const string Main = "bgm_main";
    public const string Shop = "bgm_shop";
    public const string Ranking = "bgm_ranking";
    public const string Workshop = "bgm_workshop";
    public const string Boss1 = "bgm_boss1";
    public const string Win = "bgm_win";
    public const string Lose = "bgm_lose";
    public const string PVPBattle = "bgm_pvp_battle";
    public const string PVPWin = "bgm_pvp_win";
    public const string PVPLose = "bgm_pvp_lose";
    public const string Qel = "bgm_qel";
    public const string BattleLoading = "bgm_battle_loading";
    public const string AdventureBoss01 = "bgm_adventure_boss_01";
    public const string AdventureBossLobby = "bgm_adventure_boss_lobby";
    public const string CustomCraft = "bgm_custom_craft";
    public const string WorldBossBattle01 = "bgm_worldboss_battle_01";
    public const string WorldBossBattle02 = "bgm_worldboss_battle_02";
    public const string WorldBossBattleResult = "bgm_worldboss_battle_result";
    public const string WorldBossTitle = "bgm_worldboss_title";
    public const string Alfheim01 = "bgm_alfheim_01";
    public const string Alfheim02 = "bgm_alfheim_02";
    public const string Alfheim03 = "bgm_alfheim_03";
    public const string Asgard01 = "bgm_asgard_01";
    public const string Asgard02 = "bgm_asgard_02";
    public const string Asgard03 = "bgm_asgard_03";
    public const string Hard01 = "bgm_hard1";
    public const string Hel01 = "bgm_hel_01";
    public const string Hel02 = "bgm_hel_02";
    public const string Hel03 = "bgm_hel_03";
    public const string Jotunheim01 = "bgm_jotunheim_01";
    public const string Jotunheim02 = "bgm_jotunheim_02";
    public const string Jotunheim03 = "bgm_jotunheim_03";
    public const string Muspelheim01 = "bgm_muspelheim_01";
    public const string Muspelheim02 = "bgm_muspelheim_02";
    public const string Muspelheim03 = "bgm_muspelheim_03";
    public const string Niflheim01 = "bgm_niflheim_01";
    public const string Niflheim02 = "bgm_niflheim_02";
    public const string Niflheim03 = "bgm_niflheim_03";
    public const string Svartalfheim01 = "bgm_svartalfheim_01";
    public const string Svartalfheim02 = "bgm_svartalfheim_02";
    public const string Svartalfheim03 = "bgm_svartalfheim_03";
    public const string Christmas = "bgm_christmas";
    public const string Event22Summer01 = "bgm_event_22summer_01";
    public const string Event22Summer02 = "bgm_event_22summer_02";
    public const string Event22Summer03 = "bgm_event_22summer_03";
    public const string Event22SummerTitle = "bgm_event_22summer_title";
}
