import { EventCenter } from '../core/events/event-center';
import { EventType } from '../core/events/event-type';
import { GlobalConfig } from '../core/global-config';
import { PlatformManager } from '../login/platform/platform-manager';

/** Key in the session storage for the id of the character that was in the game when the page was reloaded. */
const CHARACTER_KEY = 'back_in_game';

/** Returns the session storage, or `undefined` if the browser forbids access. */
function sessionStore(): Storage | undefined {
  try {
    return sessionStorage;
  } catch {
    return undefined;
  }
}

/**
 * Enters the game without the choice of a server and a character, for developers. `?open` leads into the world,
 * `?open=SetDlg&params=…` also opens a dialog. If changed code or a restart of the sandbox reloads the page, the
 * character who was in the game enters it again.
 */
export function enterGameDirectly(address: URLSearchParams): void {
  import.meta.hot?.on('vite:beforeFullReload', storeCharacter);
  import.meta.hot?.on('vite:ws:disconnect', storeCharacter);
  const name = address.get('open');
  const roleId = sessionStore()?.getItem(CHARACTER_KEY) ?? null;
  sessionStore()?.removeItem(CHARACTER_KEY);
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
    if (name)
      void import('./tools').then(({ debugTools }) => debugTools.open(name, parseParams(address.get('params'))));
  });
}

function storeCharacter(): void {
  if (GlobalConfig.IS_IN_GAME) sessionStore()?.setItem(CHARACTER_KEY, GlobalConfig.selectedRoleId);
}

/** Parses JSON. Other texts are returned unchanged. */
function parseParams(params: string | null): unknown {
  try {
    return params === null ? undefined : JSON.parse(params);
  } catch {
    return params;
  }
}
