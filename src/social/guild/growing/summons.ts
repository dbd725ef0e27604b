import { ShortcutBtnType } from '../../../core/constants/const';
import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { escapeRich } from '../../../engine/rich-text/parse';
import { setOut } from '../../../hud/quests/set-out';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { zoneTable } from '../../../world/maps/map-tables';

/** Somebody of the guild calls the others to a cell of a map. */
export interface Summons {
  /** With the server's prefix. */
  caller: string;
  mapId: string;
  x: number;
  y: number;
  time: number;
}

const KEY = DialogName.GuildZhaoJi;

/** Those that the player hasn't answered yet, the last one first. */
export const summonsLeft = (): readonly Summons[] => GlobalData.playerData.family_zhaoji_msglist as Summons[];

const keep = (list: readonly Summons[]): void => {
  GlobalData.playerData.family_zhaoji_msglist = [...list];
};

export const placeOf = ({ mapId }: Summons): string => zoneTable.get(mapId)?.name ?? mapId;

/** Names have the colour of links, as everywhere on a page. */
const pattern = (): string => LanguageConst.family_zhaojidesc.replace('#ffcc00', textColor.ink.link);

export const summonsText = (summons: Summons): string =>
  StringUtils.formatStr(pattern(), escapeRich(GameUtils.getRealName(summons.caller)), placeOf(summons));

/** "name,map,x,y". Whoever calls again is somewhere else now. */
export function hearSummons(text: string): void {
  const [caller = '', mapId = '', x, y] = text.split(',');
  if (!zoneTable.get(mapId)) return;
  const summons = { caller, mapId, x: Number(x), y: Number(y), time: SvrTimeUtils.svrCurTime };
  const { playerData } = GlobalData;
  playerData.zhaojiMsgModel = summons;
  keep([summons, ...summonsLeft().filter((other) => other.caller !== caller)]);
  if (playerData.family_zhaoji) note();
}

/** A button over the main screen. Several calls open as a list. */
function note(): void {
  const open = () => {
    LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, KEY);
    const [first, ...others] = summonsLeft();
    if (others.length) LayerManager.showDlgById(DialogName.GuildGather);
    else if (first) LayerManager.showDlgById(DialogName.GuildZhaoJi, first);
  };
  LayerManager.instance?.addTipsByShortcutBtn(ShortcutBtnType.Guild, open, '', summonsLeft().length, false, KEY);
}

/** They are answered, or he wants to hear no more of them. */
export function drop(gone: readonly Summons[]): void {
  keep(summonsLeft().filter((summons) => !gone.includes(summons)));
  if (!summonsLeft().length) LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, KEY);
}

/** The player follows the call, unless his character plays by himself or is in a dungeon. */
export function follow(summons: Summons, leave: () => void): void {
  if (GameUtils.isInstanceMap()) {
    MsgManager.showText(LanguageConst.fubenClickQianWang);
    return;
  }
  const { mapId, x, y } = summons;
  setOut(['goto', mapId, x, y], () => {
    drop([summons]);
    leave();
  });
}
