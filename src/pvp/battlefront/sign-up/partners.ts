/*
 * Connects the partner list of the sign-up dialog with the server's list of characters and the
 * team in `BattlefrontManager`, and rebuilds that team after a reload. Changes replace the team's
 * array instead of altering it.
 */
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { type PartnerSource, partnersOf } from '../../../dungeon/partner';
import { FubenManager } from '../../../dungeon/rooms/fuben-manager';
import type { Component } from '../../../engine/component';
import { MsgId } from '../../../net/message-proto';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { type Ally, BattlefrontManager } from '../battlefront-manager';

/**
 * Offers the player's other characters as partners. They use the skill sets that they have in dungeons, until he
 * changes them.
 */
export function accountPartners(hearOwn: (own: Ally) => void): PartnerSource {
  // Characters by id, filled by `ask`. `add` looks them up here, so `ask` must have been answered
  // first.
  const allies = new Map<string, Ally>();
  const manager = BattlefrontManager.getInstance();
  const setOf = (id: string) => FubenManager.getPartnerProgramIndex(id);
  return {
    ask(hear) {
      const take = (offer: Parameters<typeof partnersOf>[0]) => {
        for (const player of offer.players) if (player.playerMsg) allies.set(player.playerMsg.id, player);
        const own = allies.get(GlobalData.selfId);
        // The own character is reported before the partners, and is left out of their list below.
        if (own) hearOwn(own);
        hear(partnersOf(offer).filter(({ id }) => id !== GlobalData.selfId));
      };
      // If the request fails, the list is empty and `hearOwn` isn't called.
      sendRequest(unboundSender, MsgId.C2S_1148, {}, take, () => hear([]));
    },
    add(_button, { id }, done) {
      const ally = { ...allies.get(id)!, skillProgramsIndex: setOf(id) };
      // The team must be complete before the event, since its listener redraws from the manager.
      manager.battlefrontTeam = [...manager.battlefrontTeam, ally];
      done();
      EventCenter.instance.emit(EventType.BATTLEFRONT_IN_TEAM, ally);
    },
    changeSkillSet(_button, { id }, set, _isIn, done) {
      // Also changes the skill set used in dungeons. The map below affects the team only if the
      // character is in it.
      FubenManager.setPartnerProgramIndex(id, set);
      manager.battlefrontTeam = manager.battlefrontTeam.map((ally) =>
        ally.playerMsg?.id === id ? { ...ally, skillProgramsIndex: set } : ally,
      );
      done();
    },
    skillSetOf: ({ id }) => setOf(id),
  };
}

/** Restores the team after a reload: only the server knows who has signed up. */
export function restoreTeam(asker: Component, done: () => void): void {
  const manager = BattlefrontManager.getInstance();
  sendRequest(asker, MsgId.C2S_1148, {}, ({ players }) =>
    sendRequest(asker, MsgId.C2S_1149, {}, ({ partnerIds }) => {
      // Keeps the server's order and drops ids without a matching character: a, x, b becomes a, b
      // if x is unknown.
      manager.battlefrontTeam = partnerIds.flatMap(({ strValue, intValue: skillProgramsIndex }) => {
        const player = players.find(({ playerMsg }) => playerMsg?.id === strValue);
        return player ? { ...player, skillProgramsIndex } : [];
      });
      done();
    }),
  );
}
