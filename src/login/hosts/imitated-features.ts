import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import type { GuildGroup, HostButton, HostFeatures, Place, ShowHide } from './host-features';

/** Milliseconds until a player who has left the game for another place in the host is back. */
const AWAY = 1500;

/** What players may do in the club: join it, like posts, answer them, like those of the game's makers. */
const DEEDS = [1, 4, 5, 8];

const takeALittle = () => new Promise<void>((done) => setTimeout(done, 50));

/** The player leaves the game, and comes back with these launch options. */
type Leave = (place: string, launchOptions?: Record<string, string>) => void;

function outings(): { leave: Leave; onShowHide: HostFeatures['onShowHide'] } {
  let tell: ShowHide = () => {};
  return {
    onShowHide: (listener) => {
      tell = listener;
    },
    leave: (place, launchOptions) => {
      GameUtils.showToast(`Here the host shows ${place}`);
      tell(true);
      setTimeout(() => tell(false, launchOptions), AWAY);
    },
  };
}

function layButton({ left, top, width, height }: Place, text: string, onTap: () => void): HostButton {
  const button = document.createElement('button');
  button.textContent = text;
  button.style.cssText = `position:absolute;left:${left}px;top:${top}px;width:${width}px;height:${height}px;
    border:none;background:none`;
  button.onclick = onTap;
  document.querySelector('canvas')!.after(button);
  return {
    show: () => {
      button.hidden = false;
    },
    hide: () => {
      button.hidden = true;
    },
    destroy: () => button.remove(),
  };
}

/** On each visit the player does everything once. */
function club(leave: Leave): HostFeatures {
  let visits = 0;
  return {
    clubData: async (types = DEEDS) => {
      await takeALittle();
      const dataList = types.map((type) => ({ type, value: visits }));
      return { encryptedData: btoa(JSON.stringify({ dataList })), iv: 'iv' };
    },
    clubButton: (place, text) =>
      layButton(place, text, () => {
        visits++;
        leave('its club for the game');
      }),
  };
}

function desktop(): NonNullable<HostFeatures['shortcut']> & { exists: () => Promise<boolean> } {
  let isThere = false;
  return {
    exists: async () => isThere,
    add: async () => {
      await takeALittle();
      isThere = true;
      GameUtils.showToast('Here the host puts the game on the desktop');
    },
  };
}

function guildGroup(leave: Leave): GuildGroup {
  const linked = new Set<string>();
  return {
    getUnionGroupInfo: async (unionId) => ({ bindStatus: linked.has(unionId) }),
    bindUnionGroup: async (unionId) => ({ bindResult: !!linked.add(unionId) }),
    unbindUnionGroup: async (unionId) => void linked.delete(unionId),
    joinUnionGroup: async () => leave("the guild's chat"),
  };
}

export function wechatFeatures(): HostFeatures {
  const { leave, onShowHide } = outings();
  return {
    onShowHide,
    ...club(leave),
    share: () => leave('friends to choose from'),
    gameCentre: {
      show: () => {},
      setTabs: () => {},
      onAuthorize: (listener) => listener({ rawData: '{}' }),
      setChatSignature: () => MyLog.log('The game centre can chat'),
    },
  };
}

export function alipayFeatures(isPc = false): HostFeatures & { exit: () => void } {
  const { leave, onShowHide } = outings();
  return {
    onShowHide,
    ...club(leave),
    isPc: () => isPc,
    reportEvent: (event) => MyLog.log('The host counts', event),
    exit: () => leave('its home page', { launch_from: 'homepage' }),
  };
}

export function bytedanceFeatures(): HostFeatures {
  const { leave, onShowHide } = outings();
  return {
    onShowHide,
    sideBar: {
      exists: async () => true,
      open: async () => leave('its side bar', { launch_from: 'homepage', location: 'sidebar_card' }),
    },
    feed: {
      status: async () => 0,
      subscribe: async () => MyLog.log('The host asks whether the player follows the game'),
    },
    shortcut: desktop(),
    guildGroup: guildGroup(leave),
  };
}

/** These can't tell whether there is a shortcut. */
export const quickGameFeatures = (): HostFeatures => ({ shortcut: { add: desktop().add } });
