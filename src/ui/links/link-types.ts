import type { LinkData } from '../../core/html-utils';
import { MyLog } from '../../core/my-log';
import { Registry } from '../../core/registry';

type Follow<Data> = (data: Data, isOfServer: boolean) => void;

interface LinkTypes {
  add<Type extends keyof LinkData>(type: Type, follow: Follow<LinkData[Type]>): void;
  get(type: string): Follow<never> | undefined;
}

/** What a tap on a link in a text does, by the link's type. `isOfServer`: nobody but the server can have written it. */
export const linkTypes: LinkTypes = new Registry<string, Follow<never>>();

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
