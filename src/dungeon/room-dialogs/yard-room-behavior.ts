import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { zoneTable } from '../../world/maps/map-tables';
import { type PartnerSource, partnerRequest } from '../partner';
import { confirmLeavingTeam } from '../rooms/leave-team';
import type { RoomBehavior } from './room-behavior';
import type { RoomFeature } from './room-offers';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when a partner has left the player's team in the training yard. */
    UPDATE_MUZHUANG_INFO: [id: string];
  }
}

/** Number of the training yard's team in messages. */
const YARD_TEAM_TYPE = 5;
/** Skill set of partners for whom the player hasn't chosen one. */
const DEFAULT_SKILL_SET = 1;
const yardRoomFeatures = new Set<RoomFeature>(['start', 'partners']);
const chosenSkillSets = new Map<string, number>();

const yardPartners: PartnerSource = {
  ask: partnerRequest(MsgId.C2S_1072),
  add(button, partner, done) {
    const wish = { strValue: partner.id, intValue: YARD_TEAM_TYPE, intValue2: this.skillSetOf(partner) };
    sendRequest(button, MsgId.C2S_1073, wish, done);
  },
  changeSkillSet(button, { id }, set, _isIn, done) {
    sendRequest(button, MsgId.C2S_1081, { strValue: id, intValue: set }, () => {
      chosenSkillSets.set(id, set);
      done();
    });
  },
  skillSetOf: ({ id }) => chosenSkillSets.get(id) ?? DEFAULT_SKILL_SET,
};

/**
 * Team in the training yard, which attacks a dummy. There are no conditions for joining, and other players can't join.
 */
export const yardRoomBehavior: RoomBehavior = {
  titleOf: ({ mapId }) => zoneTable.get(mapId)?.name ?? 'Dummies',
  featuresOf: () => yardRoomFeatures,
  partnersFor: () => yardPartners,
  start: (button, { mapId }) => confirmLeavingTeam(() => sendRequest(button, MsgId.C2S_1075, { str: mapId })),
  remove: (button, _room, { id }) =>
    sendRequest(button, MsgId.C2S_1074, { strValue: id, intValue: YARD_TEAM_TYPE }, () =>
      EventCenter.instance.emit(EventType.UPDATE_MUZHUANG_INFO, id),
    ),
};
