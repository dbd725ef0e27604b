import { vi } from 'vitest';
import { CHANNEL_TAG } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { PlayerData } from '../../core/record/player-data';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { TimeManager } from '../../core/time/time-manager';
import { NetClient } from '../../net/net-client';
import type { ChatLine } from './chat-line';

/** Sample line by Bram, whose id is "b". */
export const lineOf = (msg: string, more: Partial<ChatLine> = {}): ChatLine => ({
  type: CHANNEL_TAG.WORLD,
  msg,
  time: 0,
  status: 0,
  voiceUrl: '',
  voiceTime: 0,
  voicePar: [],
  senderId: 'b',
  senderName: 's1.Bram',
  senderSvr: 's1',
  senderVoc: 1,
  senderLv: 9,
  senderSex: 0,
  senderRace: 1,
  senderTouxiang: '',
  senderJunXian: '',
  senderPid: '',
  pfLv: 0,
  targetId: '',
  targetName: '',
  ...more,
});

type Reply = ((body: object | undefined, code: number) => void) & { onLost?: () => void };

/** Request that was sent during a test, with functions that answer or lose it. */
export interface SentRequest {
  id: number;
  body?: object;
  answer: (body?: object, code?: number) => void;
  lose: () => void;
}

/**
 * Puts Ava, whose id is "a", into the game, and returns all requests that are sent from now on. The test answers them.
 */
export function startChatTest(): SentRequest[] {
  const asked: SentRequest[] = [];
  SingletonManager.destroyAllInstances();
  GlobalData.playerData = new PlayerData();
  Object.assign(GlobalData.playerData, { id: 'a', origanlName: 's1.Ava', serverId: 's1', level: 12 });
  setTable(DataFileName.ConstantData, [{ key: 'chatcd', value: '3,30' }]);
  const hear = (id: number, body?: object, reply?: Reply) => {
    asked.push({ id, body, answer: (answer, code = 0) => reply?.(answer, code), lose: () => reply?.onLost?.() });
  };
  vi.spyOn(NetClient, 'sendMsg').mockImplementation(hear as never);
  vi.spyOn(NetClient, 'sendMsgCallBack').mockImplementation(hear as never);
  return asked;
}

export const passSeconds = (seconds: number): void => TimeManager.getInstance().onFrame(seconds);
