/*
 * Names the achievements by number, so that code can count towards one without searching the
 * catalogue by its contents. AchievementProgress looks the number up in the catalogue and, if that
 * yields no definition, counts nothing and answers false. It also keeps the player's progress
 * under the same number, so changing a value here would tie old progress to another achievement.
 * The numbers run from 1 to 107 and from 115 to 117, grouped by mode, but two groups are split. As
 * constants they are compiled into the code that uses them, so that code must be rebuilt after a
 * change.
 */
namespace Vantrel.Kickvale;

/// <summary>Ids of the achievement catalogue.</summary>
public static partial class Core
{
    // Basics career
    public const int AchievementBasicsPickClubId = 1;
    /// <summary>
    /// A call to UpdateProgress counts for one id only. An event that matters to several
    /// achievements needs a call for each of them.
    /// </summary>
    public const int AchievementBasicsReachLevelId = 2;
    public const int AchievementBasicsClaimMotioId = 3;
    public const int AchievementBasicsClaimVelitorId = 4;
    public const int AchievementBasicsClaimDirigentesId = 5;
    public const int AchievementBasicsClaimMunioId = 6;
    public const int AchievementBasicsClaimEventumId = 7;
    public const int AchievementBasicsClaimIlludoId = 8;
    public const int AchievementBasicsClaimVictoriaId = 9;
    public const int AchievementBasicsAllMovementId = 10;
    public const int AchievementBasicsAllPassId = 11;
    public const int AchievementBasicsAllShootId = 12;
    public const int AchievementBasicsAllKickId = 13;
    public const int AchievementBasicsAllDefendId = 14;
    public const int AchievementBasicsAllTrickId = 15;
    public const int AchievementBasicsAllSpecialId = 16;

    // Daily challenges
    public const int AchievementDailyChallengeProfileId = 17;
    public const int AchievementDailyChallengeFullCycleId = 18;
    public const int AchievementDailyChallengeDoubleBonusId = 19;
    /// <summary>
    /// Silver to diamond rise with their numbers, 20 to 23, yet each has its own progress: counting
    /// for gold leaves silver as it was.
    /// </summary>
    public const int AchievementDailyChallengeSilverId = 20;
    public const int AchievementDailyChallengeGoldId = 21;
    public const int AchievementDailyChallengePlatinumId = 22;
    public const int AchievementDailyChallengeDiamondId = 23;
    /// <summary>
    /// The five variants 24 to 28 come again under quick match as 61 to 65, but in another order:
    /// BouncyBall is third here (26) and fifth there (65). No fixed offset leads from one group to
    /// the other.
    /// </summary>
    public const int AchievementDailyChallengeUltraRushId = 24;
    public const int AchievementDailyChallengeZeroDefenceId = 25;
    public const int AchievementDailyChallengeBouncyBallId = 26;
    public const int AchievementDailyChallengeCrazyPowerId = 27;
    public const int AchievementDailyChallengeThunderKicksId = 28;
    public const int AchievementDailyChallengeReplayLevelId = 29;

    // Copa
    public const int AchievementCopaMaxStarsId = 30;
    /// <summary>
    /// The Copa's 30 to 36 and the champions' league's 37 to 43 stand in the same order, 7 apart:
    /// NoLoss is 35 here and 42 there.
    /// </summary>
    public const int AchievementCopaTournamentQualificationId = 31;
    public const int AchievementCopaCompleteId = 32;
    public const int AchievementCopaGoalsId = 33;
    public const int AchievementCopaDifferentTeamId = 34;
    public const int AchievementCopaNoLossId = 35;
    public const int AchievementCopaEnterId = 36;

    // LoC
    public const int AchievementChampionsMaxStarsId = 37;
    public const int AchievementChampionsTournamentQualificationId = 38;
    public const int AchievementChampionsCompleteId = 39;
    public const int AchievementChampionsGoalsId = 40;
    public const int AchievementChampionsDifferentTeamId = 41;
    public const int AchievementChampionsNoLossId = 42;
    public const int AchievementChampionsEnterId = 43;

    // Tournament
    public const int AchievementTournamentWinHomeId = 44;
    public const int AchievementTournamentWinAwayId = 45;
    public const int AchievementTournamentReachQuarterfinalsId = 46;
    public const int AchievementTournamentReachSemifinalsId = 47;
    public const int AchievementTournamentReachFinalsId = 48;
    public const int AchievementTournamentWinFinalsId = 49;
    public const int AchievementTournamentNoLossId = 50;
    public const int AchievementTournamentCompleteId = 51;
    /// <summary>
    /// The group goes on at 102, because 52 to 101 belong to other groups. A range check from 44 to
    /// 51 would miss these three.
    /// </summary>
    public const int AchievementTournamentDifferentTeamId = 102;
    public const int AchievementTournamentCleanSheetId = 103;
    public const int AchievementTournamentGoalsId = 104;

    // Season
    public const int AchievementSeasonCompleteId = 52;
    public const int AchievementSeasonWinId = 53;
    /// <summary>
    /// Ids 53 to 55 do not include one another. A first place counts for the top 3 and the top 5
    /// only if the caller updates those as well.
    /// </summary>
    public const int AchievementSeasonFinishTop3Id = 54;
    public const int AchievementSeasonFinishTop5Id = 55;
    /// <summary>
    /// The group goes on at 105, behind the tournament's second part, so the season covers 52 to 55
    /// and 105 to 107.
    /// </summary>
    public const int AchievementSeasonWinningStreakId = 105;
    public const int AchievementSeasonConsecutiveCleanSheetWinsId = 106;
    public const int AchievementSeasonEnterId = 107;

    // Quick match
    public const int AchievementQuickMatchWinRioId = 56;
    public const int AchievementQuickMatchWinLondonId = 57;
    public const int AchievementQuickMatchWinSunnyWeatherId = 58;
    public const int AchievementQuickMatchWinRainyWeatherId = 59;
    public const int AchievementQuickMatchWinSnowyWeatherId = 60;
    public const int AchievementQuickMatchWinUltraRushId = 61;
    public const int AchievementQuickMatchWinZeroDefenseId = 62;
    public const int AchievementQuickMatchWinCrazyPowerId = 63;
    public const int AchievementQuickMatchWinThunderKicksId = 64;
    public const int AchievementQuickMatchWinBouncyBallId = 65;
    public const int AchievementQuickMatchWinClassicId = 66;
    public const int AchievementQuickMatchUseRandomId = 67;

    // General
    public const int AchievementGeneralDailyLoginId = 68;
    public const int AchievementGeneralMatchPlayId = 69;
    public const int AchievementGeneralMatchWinId = 70;
    /// <summary>
    /// Ids 71 and 72 deal with daily challenges but belong to the general group, so they lie
    /// outside that mode's range of 17 to 29.
    /// </summary>
    public const int AchievementGeneralDailyChallengeReplayId = 71;
    public const int AchievementGeneralDailyChallengeConsecutiveId = 72;
    public const int AchievementGeneralGoalsId = 73;
    public const int AchievementGeneralPassesId = 74;
    public const int AchievementGeneralTacklesId = 75;
    public const int AchievementGeneralSlidesId = 76;
    public const int AchievementGeneralThrowInsId = 77;
    public const int AchievementGeneralCornerKicksId = 78;
    public const int AchievementGeneralTrickPlayersId = 79;
    public const int AchievementGeneralPenaltyGoalsId = 80;
    public const int AchievementGeneralPenaltyCatchesId = 81;
    public const int AchievementGeneralPenaltyWinId = 82;
    public const int AchievementGeneralPenaltyLossId = 83;
    public const int AchievementGeneralDistanceId = 84;
    public const int AchievementGeneralModifyMatchLengthId = 85;

    // Team management
    public const int AchievementTeamManagementAnyTeamId = 86;
    public const int AchievementTeamManagementFullTeamId = 87;
    public const int AchievementTeamManagementNationsId = 88;
    public const int AchievementTeamManagementClubsId = 89;

    // Euro
    public const int AchievementEuroEnterId = 90;
    /// <summary>
    /// The order differs from the Copa's: entering comes first (90) and the stars come sixth (95),
    /// so an offset from the Copa's ids would pick the wrong achievement.
    /// </summary>
    public const int AchievementEuroTournamentQualificationId = 91;
    public const int AchievementEuroCompleteId = 92;
    public const int AchievementEuroDifferentTeamId = 93;
    public const int AchievementEuroNoLossId = 94;
    public const int AchievementEuroMaxStarsId = 95;
    public const int AchievementEuroReplayNodesId = 96;
    public const int AchievementEuroCleanSheetMatchesId = 97;
    public const int AchievementEuroFiveGoalsId = 98;
    public const int AchievementEuroPenaltyWinId = 99;
    public const int AchievementEuroGameLenghtWinId = 100;
    public const int AchievementEuroConsecutiveWinsId = 101;

    // Qatar
    public const int AchievementQatarEnterId = 115;
    /// <summary>
    /// Qatar's three ids are Euro's first three plus 25, as 91 becomes 116. Numbers 108 to 114 have
    /// no name here; look in the catalogue before using one for something new.
    /// </summary>
    public const int AchievementQatarTournamentQualificationId = 116;
    public const int AchievementQatarCompleteId = 117;
}
