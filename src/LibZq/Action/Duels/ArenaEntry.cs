/*
 * Finds a round in the arena sheet and registers a character for it. RequireRound turns a
 * championship id and a round number into their rows or throws. EnterArena makes the score and
 * ticket records, adds the character to the list of participants, updates its loadout, and returns
 * the new world with the created objects.
 */
namespace Velmora.Action;

using Libzarn.Action.State;
using Velmora.Model.Arena;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>How a character comes into a round of the arena. <c>action</c> is whom the refusals name.</summary>
internal static class ArenaEntry
{
    public static (ArenaSheet.Row Row, ArenaSheet.RoundData Round) RequireRound(
        this ArenaSheet sheet, int championshipId, int round, string action)
    {
        // An unknown championship and an unknown round raise different exceptions, so a caller can
        // tell which number was wrong.
        if (!sheet.TryGetValue(championshipId, out var row))
        {
            throw new SheetRowNotFoundException(nameof(ArenaSheet), $"championship Id : {championshipId}");
        }

        return row.TryGetRound(round, out var roundData)
            ? (row, roundData)
            : throw new RoundNotFoundException($"[{action}] ChampionshipId({row.ChampionshipId}) - round({round})");
    }

    /// <summary>The character begins the round, with its score and tickets, among those who can be fought.</summary>
    public static (IWorld World, ArenaScore Score, ArenaInformation Information, ArenaAvatarState Loadout) EnterArena(
        this IWorld world, AvatarState avatar, int championshipId, int round, List<Guid> costumes, List<Guid> equipments, string action)
    {
        var scoreAddress = ArenaScore.DeriveAddress(avatar.Address, championshipId, round);
        var informationAddress = ArenaInformation.DeriveAddress(avatar.Address, championshipId, round);
        var participantsAddress = ArenaParticipants.DeriveAddress(championshipId, round);
        // Derived from the character alone, unlike the other three addresses, so one loadout
        // record carries over from round to round.
        var loadoutAddress = ArenaAvatarState.DeriveAddress(avatar.Address);
        // Either record being there already means a second entry; refusing before the writes below
        // keeps an earlier score and ticket count from being reset.
        if (world.TryGetArenaScore(scoreAddress, out _))
        {
            throw new ArenaScoreAlreadyContainsException($"[{action}] id({championshipId}) / round({round})");
        }

        if (world.TryGetArenaInformation(informationAddress, out _))
        {
            throw new ArenaInformationAlreadyContainsException($"[{action}] id({championshipId}) / round({round})");
        }

        var score = new ArenaScore(avatar.Address, championshipId, round);
        var information = new ArenaInformation(avatar.Address, championshipId, round);
        // The list belongs to the round and is shared by its participants, so it is loaded and
        // extended, not made anew.
        var participants = world.GetArenaParticipants(participantsAddress, championshipId, round);
        participants.Add(avatar.Address);
        var loadout = world.GetArenaAvatarState(loadoutAddress, avatar);
        loadout.UpdateCostumes(costumes);
        loadout.UpdateEquipment(equipments);
        // Each call returns a new world, so the result has to be reassigned.
        world = world
            .SetLegacyState(scoreAddress, score.Serialize())
            .SetLegacyState(informationAddress, information.Serialize())
            .SetLegacyState(participantsAddress, participants.Serialize())
            .SetLegacyState(loadoutAddress, loadout.Serialize());
        // The three objects were serialized above; a caller that changes one afterwards has to
        // store it again, and must go on with the returned world.
        return (world, score, information, loadout);
    }
}
