import { type Acquaintance, acquaint } from '../friends/acquaintance';
import type { ChatLine } from './chat-line';

/** Whoever has said it, as far as the line tells. */
export const speakerOf = (line: ChatLine): Acquaintance =>
  acquaint({
    id: line.senderId,
    name: line.senderName,
    serverId: line.senderSvr,
    lv: line.senderLv,
    vocation: line.senderVoc,
    race: line.senderRace,
    touxiangId: line.senderTouxiang,
    junXianId: line.senderJunXian,
  });
