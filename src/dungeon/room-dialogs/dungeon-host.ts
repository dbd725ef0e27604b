import { GlobalData } from '../../core/record/global-data';
import type { Component } from '../../engine/component';
import { anybody, ask } from '../../net/ask';
import { MsgId, type RequestBody, type RequestId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { AllocationType, FubenManager } from '../rooms/fuben-manager';
import { FuBenSave } from '../rooms/fuben-save';
import type { Room } from '../rooms/room-kinds';
import type { PasswordQuestion } from './fuben-pwd-dlg';
import type { Host } from './host';
import { askWho, type PartnerSource } from './partner';
import { offersOf } from './room-offers';
import { titleOf } from './room-title';

/** He is out of his room, or all are asked whether they are ready. */
export const partings: readonly number[] = [MsgId.S2C_308, MsgId.S2C_309, MsgId.S2C_797];

type Request = (button: Component, room: Room, done?: () => void) => void;

const idsOf = ({ mapId }: Room) => FubenManager.getInstance().rooms.ids(mapId);
const which = ({ mapId, roomId }: Room) => ({ mapId, roomId });
const isSolo = ({ allocationType }: Room) => allocationType === AllocationType.Solo;

/** He is out of his room, too, when he has closed the dialog before the answer comes. */
function askToGo<N extends RequestId>(button: Component, id: N, wish: RequestBody<N>, done?: () => void): void {
  ask(button, id, wish);
  ask(anybody, id, wish, done);
}

/** Sends everybody home. */
export const dismiss: Request = (button, room, done) => askToGo(button, idsOf(room).remove, which(room), done);

export const leave: Request = (button, room, done) =>
  askToGo(button, idsOf(room).leave, { ...which(room), playerId: GlobalData.selfId }, done);

/** Or asks to be let in. */
export const join: Request = (button, room, done) => ask(button, idsOf(room).join, { roomId: room.roomId }, done);

export const withdraw: Request = (button, room, done) => ask(button, idsOf(room).withdraw, { str: room.roomId }, done);

/** Asks for the password until it is right, or the player gives up. */
export function joinByPassword(room: Room): void {
  const callback = (pwd: string, button: Component) =>
    new Promise<boolean>((answer) => {
      const refuse = () => answer(false);
      ask(button, idsOf(room).join, { roomId: room.roomId, pwd }, () => answer(true), refuse, refuse);
    });
  const question: PasswordQuestion = { tips: 'Enter 4-digit password', max: 4, callback };
  LayerManager.showDlgById(DialogName.FubenPwdDlg, question);
}

/** Whom somebody takes along when he goes alone is remembered for his next room. */
const partnersFor = (room: Room): PartnerSource => ({
  ask: askWho(MsgId.C2S_327),
  add(button, partner, done) {
    ask(button, MsgId.C2S_328, { strValue: partner.id, intValue: this.setOf(partner) }, (_, wish) => {
      if (isSolo(room)) FuBenSave.setHuobanDuLang(wish);
      done();
    });
  },
  change(button, { id }, set, isIn, done) {
    const keep = () => {
      FubenManager.setPartnerProgramIndex(id, set);
      if (isSolo(room) && isIn) {
        FuBenSave.dropHuobanDuLang(id);
        FuBenSave.setHuobanDuLang({ strValue: id, intValue: set });
      }
      done();
    };
    if (isIn) ask(button, MsgId.C2S_334, { strValue: id, intValue: set }, keep);
    else keep();
  },
  setOf: ({ id }) => FubenManager.getPartnerProgramIndex(id),
});

export const dungeonHost: Host = {
  titleOf,
  offersOf,
  partnersFor,
  /** Everybody is asked whether he is ready. */
  start: (button, room) => ask(button, idsOf(room).start, which(room)),
  remove(button, room, { id, master }) {
    if (!master) ask(button, idsOf(room).remove, { ...which(room), playerId: id });
    else {
      if (isSolo(room)) FuBenSave.dropHuobanDuLang(id);
      ask(button, MsgId.C2S_329, { str: id });
    }
  },
};
