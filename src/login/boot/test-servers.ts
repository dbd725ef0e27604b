import type { ChannelName } from '../platform/platform';
import type { ServerInfo } from '../servers/server-info';

/** Server on which developers test the game. `pid` and `hotId` choose the channel and the updates of the client. */
export interface TestServer extends ServerInfo {
  pid?: ChannelName;
  hotId?: string;
}

export const testSvr: readonly TestServer[] = [
  { index: 45, id: 's45', name: 'Newest server', ip: '/game/45', status: 1 },
  { index: 44, id: 's44', name: 'In maintenance', ip: '/game/44', status: 0 },
  { index: 1, id: 's1', name: 'Oldest server', ip: '/game/1', status: 2 },
  { index: 2, id: 's2', name: 'As a mini-game', ip: '/game/2', status: 2, pid: 'qovexwx' },
  { index: 3, id: 's3', name: 'As an app, with updates', ip: '/game/3', status: 2, pid: 'krtnvs', hotId: 'test' },
];
