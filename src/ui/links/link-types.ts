import type { LinkData } from '../../core/html-utils';
import { MyLog } from '../../core/my-log';
import { Registry } from '../../core/registry';

type FollowLink<Data> = (data: Data, isOfServer: boolean) => void;

interface LinkTypes {
  add<Type extends keyof LinkData>(type: Type, follow: FollowLink<LinkData[Type]>): void;
  get(type: string): FollowLink<never> | undefined;
}

/**
 * Callbacks for taps on links in texts, by the type of the link. `isOfServer`: the text can only come from the server.
 */
export const linkTypes: LinkTypes = new Registry<string, FollowLink<never>>();

/**
 * Runs the callback of a link that `HtmlUtils` has written. If the link has no data, the callback gets its whole
 * parameter.
 */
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
