/*
 * Supplies what a room dialog needs for dungeons: title, features, partners, start and removal.
 * Adding a partner, or changing the skill set of one in the room, goes to the server first, and
 * the local records are written in the callback of that request. `FubenManager` holds the skill
 * set of each partner, while `FuBenSave` is touched only for solo rooms.
 */
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { type PartnerSource, partnerRequest } from '../partner';
import { AllocationType, FubenManager } from '../rooms/fuben-manager';
import { FuBenSave } from '../rooms/fuben-save';
import type { Room } from '../rooms/room-kinds';
import type { RoomBehavior } from './room-behavior';
import { roomFeaturesOf } from './room-offers';
import { removeMember, startReadyCheck } from './room-requests';
import { titleOf } from './room-title';

const isSolo = ({ allocationType }: Room) => allocationType === AllocationType.Solo;

/**
 * Returns the partners for a room, with their actions. Those whom the player takes along instead of a team are
 * remembered for the next room.
 */
const partnersFor = (room: Room): PartnerSource => ({
  ask: partnerRequest(MsgId.C2S_327),
  add(button, partner, done) {
    sendRequest(button, MsgId.C2S_328, { strValue: partner.id, intValue: this.skillSetOf(partner) }, (_, wish) => {
      // `wish` is the request body, so the partner is remembered with the same id and skill set
      // that were sent.
      if (isSolo(room)) FuBenSave.setHuobanDuLang(wish);
      done();
    });
  },
  changeSkillSet(button, { id }, set, isIn, done) {
    // Runs after the server's answer if the partner is in the room, otherwise at once, as then
    // only the local choice changes.
    const keep = () => {
      FubenManager.setPartnerProgramIndex(id, set);
      if (isSolo(room) && isIn) {
        // The old entry is dropped first, so that the partner is stored again with the new set.
        FuBenSave.dropHuobanDuLang(id);
        FuBenSave.setHuobanDuLang({ strValue: id, intValue: set });
      }
      done();
    };
    if (isIn) sendRequest(button, MsgId.C2S_334, { strValue: id, intValue: set }, keep);
    else keep();
  },
  skillSetOf: ({ id }) => FubenManager.getPartnerProgramIndex(id),
});

export const dungeonRoomBehavior: RoomBehavior = {
  titleOf,
  featuresOf: roomFeaturesOf,
  partnersFor,
  start: startReadyCheck,
  remove(button, room, { id, master }) {
    // An entry with a `master` is a partner and has its own request; anybody else is removed as a
    // member.
    if (!master) removeMember(button, room, id);
    else {
      if (isSolo(room)) FuBenSave.dropHuobanDuLang(id);
      sendRequest(button, MsgId.C2S_329, { str: id });
    }
  },
};
