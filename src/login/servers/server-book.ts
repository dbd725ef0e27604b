import { HttpUtils } from '../../net/http-utils';
import { PlatformManager } from '../platform/platform-manager';
import { readServerAnswer } from './read-answer';
import type { ServerList } from './server-groups';
import type { ServerAnswer, ServerInfo } from './server-info';
import { nameOfServer } from './server-names';

/** Value in place of a server's index: signs in, and returns the account's last server. */
export const LOGIN_INDEX = -1;

/** Servers that the endpoints have described, and the requests for them. */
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

  /**
   * Requests the state of a server. Only the latest request calls `done`, as its server is the one that the player has
   * chosen last.
   */
  requestServer(index: number, done: (answer?: ServerAnswer) => void): void {
    const request = ++this.lastRequest;
    this.unanswered++;
    HttpUtils.requestByGet(addressFor(index), (_ok, data) => {
      const answer = readServerAnswer(data);
      this.unanswered--;
      if (answer?.result) this.servers.set(answer.result.index, answer.result);
      if (request === this.lastRequest) done(answer);
    });
  }

  /** Ignores all answers that haven't arrived yet. */
  ignoreAnswers(): void {
    this.lastRequest++;
  }
}

const addressFor = (index: number): string =>
  index === LOGIN_INDEX
    ? withHuaweiPlayer(PlatformManager.getLoginUrl())
    : PlatformManager.getQuerySvrStatusUrl() + index;

const withHuaweiPlayer = (address: string): string =>
  Object.entries(PlatformManager.qgLoginData ?? {}).reduce(
    (text, [field, value]) => text.replace(`{${field}}`, () => encodeURIComponent(value)),
    address,
  );
