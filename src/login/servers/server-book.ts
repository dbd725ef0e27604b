import { HttpUtils } from '../../net/http-utils';
import { PlatformManager } from '../platform/platform-manager';
import { readServerAnswer } from './read-answer';
import type { ServerList } from './server-groups';
import type { ServerAnswer, ServerInfo } from './server-info';
import { nameOfServer } from './server-names';

/** Signs in and answers with the account's last server, in place of the state of a certain one. */
export const LOGIN = -1;

/** What the endpoints have told of the servers. */
export class ServerBook {
  allServers?: ServerList;
  private readonly servers = new Map<number, ServerInfo>();
  private lastRequest = 0;
  private unanswered = 0;

  get isAnswerDue(): boolean {
    return this.unanswered > 0;
  }

  _getSverNameByIndex(index: number): string {
    const name = this.allServers?.serverNames?.[index] || this.servers.get(index)?.name;
    return name || nameOfServer(index, PlatformManager.channel.serverNames);
  }

  /** Of several questions only the last one is answered: the player has chosen another server meanwhile. */
  ask(index: number, done: (answer?: ServerAnswer) => void): void {
    const request = ++this.lastRequest;
    this.unanswered++;
    HttpUtils.requestByGet(addressFor(index), (_ok, data) => {
      const answer = readServerAnswer(data);
      this.unanswered--;
      if (answer?.result) this.servers.set(answer.result.index, answer.result);
      if (request === this.lastRequest) done(answer);
    });
  }

  /** What is still on its way comes too late. */
  stopAsking(): void {
    this.lastRequest++;
  }
}

const addressFor = (index: number): string =>
  index === LOGIN ? withHuaweiPlayer(PlatformManager.getLoginUrl()) : PlatformManager.getQuerySvrStatusUrl() + index;

const withHuaweiPlayer = (address: string): string =>
  Object.entries(PlatformManager.qgLoginData ?? {}).reduce(
    (text, [field, value]) => text.replace(`{${field}}`, () => encodeURIComponent(value)),
    address,
  );
