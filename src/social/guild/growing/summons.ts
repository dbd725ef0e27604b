import { ShortcutBtnType } from '../../../core/constants/const';
import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import { escapeRich } from '../../../engine/rich-text/parse';
import { runTaskCommand } from '../../../hud/quests/run-task-command';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { zoneTable } from '../../../world/maps/map-tables';

/** Call of a guild member to his cell on a map. */
export interface Summons {
  /** Name of the caller, with the server's prefix. */
  caller: string;
  mapId: string;
  x: number;
  y: number;
  time: number;
}

const NOTICE_KEY = DialogName.GuildZhaoJi;

/** Summons that the player hasn't answered yet, the last one first. */
export const openSummons = (): readonly Summons[] => GlobalData.playerData.family_zhaoji_msglist as Summons[];

const storeSummons = (list: readonly Summons[]): void => {
  GlobalData.playerData.family_zhaoji_msglist = [...list];
};

export const mapNameOf = ({ mapId }: Summons): string => zoneTable.get(mapId)?.name ?? mapId;

/** Text of a summons, with names in the colour of links. */
const textPattern = (): string => LanguageConst.family_zhaojidesc.replace('#ffcc00', textColor.ink.link);

export const summonsText = (summons: Summons): string =>
  StringUtils.formatStr(textPattern(), escapeRich(GameUtils.getRealName(summons.caller)), mapNameOf(summons));

/** Handles a summons, sent as "name,map,x,y". It replaces an older one of the same caller. */
export function handleSummons(text: string): void {
  const [caller = '', mapId = '', x, y] = text.split(',');
  if (!zoneTable.get(mapId)) return;
  const summons = { caller, mapId, x: Number(x), y: Number(y), time: SvrTimeUtils.svrCurTime };
  const { playerData } = GlobalData;
  playerData.zhaojiMsgModel = summons;
  storeSummons([summons, ...openSummons().filter((other) => other.caller !== caller)]);
  if (playerData.family_zhaoji) showSummonsButton();
}

/** Shows a button over the main screen, which opens the summons, or a list of several. */
function showSummonsButton(): void {
  const open = () => {
    LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, NOTICE_KEY);
    const [first, ...others] = openSummons();
    if (others.length) LayerManager.showDlgById(DialogName.GuildGather);
    else if (first) LayerManager.showDlgById(DialogName.GuildZhaoJi, first);
  };
  LayerManager.instance?.addTipsByShortcutBtn(ShortcutBtnType.Guild, open, '', openSummons().length, false, NOTICE_KEY);
}

/** Removes summons that were answered or dismissed. */
export function removeSummons(gone: readonly Summons[]): void {
  storeSummons(openSummons().filter((summons) => !gone.includes(summons)));
  if (!openSummons().length) LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, NOTICE_KEY);
}

/** Sends the character to the caller, unless the character plays by himself or is in a dungeon. */
export function walkToCaller(summons: Summons, leave: () => void): void {
  if (GameUtils.isInstanceMap()) {
    MsgManager.showText(LanguageConst.fubenClickQianWang);
    return;
  }
  const { mapId, x, y } = summons;
  runTaskCommand(['goto', mapId, x, y], () => {
    removeSummons([summons]);
    leave();
  });
}
