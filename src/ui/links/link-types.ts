import { MyLog } from '../../core/my-log';
import { Registry } from '../../core/registry';

/** What a tap on a link in a text does, by the link's type. `isOfServer`: nobody but the server can have written it. */
export const linkTypes = new Registry<string, (data: never, isOfServer: boolean) => void>();

/** Follows a link that `HtmlUtils` has written. Where it has no data, the whole parameter is handed on. */
export function followLink(param: string, isOfServer = false): void {
  try {
    const link = JSON.parse(param);
    const { type, data = link } = link;
    const follow = linkTypes.get(type);
    if (follow) follow(data as never, isOfServer);
    else MyLog.log('no such link:', type);
  } catch (error) {
    MyLog.error('link', param, error);
  }
}
