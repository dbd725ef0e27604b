import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import type { GuildGroup, HostButton, HostFeatures, PageArea, VisibilityListener } from './host-features';

/** Milliseconds that the player stays in another part of the imitated host before he returns to the game. */
const AWAY_FROM_GAME_MS = 1500;

/** Types of data about the club: joining, likes for posts, answers to posts, and likes for posts of the developers. */
const CLUB_DATA_TYPES = [1, 4, 5, 8];

const waitShortly = () => new Promise<void>((done) => setTimeout(done, 50));

/** Imitates that the player leaves the game for another part of the host and returns with these launch options. */
type ImitateLeaving = (place: string, launchOptions?: Record<string, string>) => void;

function imitateVisibility(): { leave: ImitateLeaving; onShowHide: HostFeatures['onShowHide'] } {
  let tell: VisibilityListener = () => {};
  return {
    onShowHide: (listener) => {
      tell = listener;
    },
    leave: (place, launchOptions) => {
      GameUtils.showToast(`Here the host shows ${place}`);
      tell(true);
      setTimeout(() => tell(false, launchOptions), AWAY_FROM_GAME_MS);
    },
  };
}

function showHostButton({ left, top, width, height }: PageArea, text: string, onTap: () => void): HostButton {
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

/** Imitates the club. With each visit, every number in the club's data grows by one. */
function imitateClub(leave: ImitateLeaving): HostFeatures {
  let visits = 0;
  return {
    clubData: async (types = CLUB_DATA_TYPES) => {
      await waitShortly();
      const dataList = types.map((type) => ({ type, value: visits }));
      return { encryptedData: btoa(JSON.stringify({ dataList })), iv: 'iv' };
    },
    clubButton: (place, text) =>
      showHostButton(place, text, () => {
        visits++;
        leave('its club for the game');
      }),
  };
}

function imitateDesktop(): NonNullable<HostFeatures['shortcut']> & { exists: () => Promise<boolean> } {
  let isThere = false;
  return {
    exists: async () => isThere,
    add: async () => {
      await waitShortly();
      isThere = true;
      GameUtils.showToast('Here the host puts the game on the desktop');
    },
  };
}

function imitateGuildGroup(leave: ImitateLeaving): GuildGroup {
  const linked = new Set<string>();
  return {
    getUnionGroupInfo: async (unionId) => ({ bindStatus: linked.has(unionId) }),
    bindUnionGroup: async (unionId) => ({ bindResult: !!linked.add(unionId) }),
    unbindUnionGroup: async (unionId) => void linked.delete(unionId),
    joinUnionGroup: async () => leave("the guild's chat"),
  };
}

export function imitateWechatFeatures(): HostFeatures {
  const { leave, onShowHide } = imitateVisibility();
  return {
    onShowHide,
    ...imitateClub(leave),
    share: () => leave('friends to choose from'),
    gameCentre: {
      show: () => {},
      setTabs: () => {},
      onAuthorize: (listener) => listener({ rawData: '{}' }),
      setChatSignature: () => MyLog.log('The game centre can chat'),
    },
  };
}

export function imitateAlipayFeatures(isPc = false): HostFeatures & { exit: () => void } {
  const { leave, onShowHide } = imitateVisibility();
  return {
    onShowHide,
    ...imitateClub(leave),
    isPc: () => isPc,
    reportEvent: (event) => MyLog.log('The host counts', event),
    exit: () => leave('its home page', { launch_from: 'homepage' }),
  };
}

export function imitateBytedanceFeatures(): HostFeatures {
  const { leave, onShowHide } = imitateVisibility();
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
    shortcut: imitateDesktop(),
    guildGroup: imitateGuildGroup(leave),
  };
}

/** Features of hosts that can't tell whether there is a shortcut on the desktop. */
export const imitateQuickGameFeatures = (): HostFeatures => ({ shortcut: { add: imitateDesktop().add } });
