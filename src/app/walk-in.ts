import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { GlobalConfig } from '../core/global-config';
import { PlatformManager } from '../login/platform/platform-manager';

/** Who was in the game when the page had to load anew. */
const BACK = 'back_in_game';

/** Browsers may forbid it. */
function session(): Storage | undefined {
  try {
    return sessionStorage;
  } catch {
    return undefined;
  }
}

/**
 * `?open=SetDlg&params=…` leads past the choice of a server and a character, and opens the dialog; `?open` only leads
 * into the world. So does a page that
 * loads anew because the code has changed or the sandbox has started again, if somebody was playing there.
 */
export function walkIn(address: URLSearchParams): void {
  import.meta.hot?.on('vite:beforeFullReload', remember);
  import.meta.hot?.on('vite:ws:disconnect', remember);
  const name = address.get('open');
  const roleId = session()?.getItem(BACK) ?? null;
  session()?.removeItem(BACK);
  if (name === null && roleId === null) return;

  PlatformManager.askAutoEnter();
  const { instance: events } = EventCenter;
  const { channel } = PlatformManager;
  const { autoCreate } = channel;
  const choose = events.on(EventType.LOGIN_INIT_RESP, () => {
    choose();
    const { selectedRoleList: roles } = GlobalConfig;
    GlobalConfig.selectedRoleId = (roles.find(({ id }) => id === roleId) ?? roles[0])?.id ?? '';
    channel.autoCreate = true;
  });
  const open = events.on(EventType.MAINUI_INIT_FINISH, () => {
    open();
    channel.autoCreate = autoCreate;
    if (name) void import('./tools').then(({ tools }) => tools.open(name, read(address.get('params'))));
  });
}

function remember(): void {
  if (GlobalConfig.IS_IN_GAME) session()?.setItem(BACK, GlobalConfig.selectedRoleId);
}

/** JSON, or a plain text. */
function read(params: string | null): unknown {
  try {
    return params === null ? undefined : JSON.parse(params);
  } catch {
    return params;
  }
}
