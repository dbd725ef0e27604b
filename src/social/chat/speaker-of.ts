import { type Acquaintance, completeRecord } from '../friends/acquaintance';
import type { ChatLine } from './chat-line';

/** Speaker of a line, with all data that the line holds about him. */
export const speakerOf = (line: ChatLine): Acquaintance =>
  completeRecord({
    id: line.senderId,
    name: line.senderName,
    serverId: line.senderSvr,
    lv: line.senderLv,
    vocation: line.senderVoc,
    race: line.senderRace,
    touxiangId: line.senderTouxiang,
    junXianId: line.senderJunXian,
  });
