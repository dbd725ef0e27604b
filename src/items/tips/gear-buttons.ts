import { GuildItemType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { HtmlUtils } from '../../core/html-utils';
import { services } from '../../core/services';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager, type PopOptions } from '../../ui/popups/pop-manager';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { refundsRefineStones } from '../forging/rules';
import { canWear } from '../model/better';
import { bestReplacement, powerGain, type ReplacedPieces, replaceWorn } from '../model/compare-with-worn';
import { getItemColor, getItemName } from '../model/item-rows';
import type { ItemInfo, OwnPiece, Piece } from '../model/piece';
import { putOnEquip, takeOffEquip } from '../model/requests';
import { confirmGivingAway } from '../model/valuable-items';
import { itemServices } from '../services';
import { chosenPieces } from './chosen-pieces';

export interface GearButton {
  name: string;
  text: string;
  onTap: () => void;
  /** The button only says why the action is impossible. The tooltip stays open then. */
  isRefusal?: boolean;
  /** Power that the button brings. Below 0 also if the player can't wear the piece. */
  gain?: number;
}

type ButtonsMaker = (piece: OwnPiece, worn: readonly ReplacedPieces[]) => GearButton[];

const { equipParts } = LanguageConst;
/** Lowest guild rank that may destroy gear in the guild's storage. Rank 1 is the highest. */
const LOWEST_OFFICER_RANK = 2;

const makeGearButton = (name: string, text: string, onTap: GearButton['onTap']): GearButton => ({ name, text, onTap });

/** Buttons for putting the piece on: one for each slot, named after the slot if there are two. */
function wearButtons(word: (place: string) => string): ButtonsMaker {
  return (piece, worn) => {
    const { item } = piece;
    if (!worn.length)
      return [{ ...makeGearButton('btn0', 'Equip', () => putOnEquip(item)), gain: canWear(piece) ? 0 : -1 }];
    const best = canWear(piece) ? bestReplacement(piece, worn) : undefined;
    return worn.map((rivals, i) => {
      const text = worn.length > 1 ? word(equipParts[rivals[0].item!.currIndexY!] ?? '') : 'Replace';
      const gain = rivals === best ? powerGain(piece, rivals) : -1;
      return { ...makeGearButton(`btn${2 + i}`, text, () => replaceWorn(piece, rivals)), gain };
    });
  };
}

/** Buttons of the tooltip by its context. */
const buttonsByContext: Readonly<Partial<Record<TipsBtnType, ButtonsMaker>>> = {
  [TipsBtnType.Bag]: (piece, worn) => [
    ...dissolveButtons(piece),
    ...refineButtons(piece),
    ...wearButtons((place) => place)(piece, worn),
  ],
  [TipsBtnType.TuoguanBg]: wearButtons((place) => `Replace ${place}`),
  // The gain of -1 keeps "Unequip" from being highlighted: most players only look at what they wear.
  [TipsBtnType.Unwield]: (piece) => [
    ...refineButtons(piece),
    { ...makeGearButton('btn1', 'Unequip', () => takeOffEquip(piece.item)), gain: -1 },
  ],
  [TipsBtnType.EquipDonate]: ({ item, row }) => [
    makeGearButton('btn5', 'Donate', () => {
      if (item.isLock === 1) return void MsgManager.showText('Locked - Cannot Donate');
      tradeWithGuild(LanguageConst.guild_tips_1, item, row.guildPrice1, GuildItemType.CUN);
    }),
  ],
  [TipsBtnType.EquipExchange]: ({ item, row }) => {
    const destroy = makeGearButton('btn6', 'Destroy', () =>
      confirmBankAction(`Sure to destroy ${row.name}? Destroying item`, () =>
        sendRequest(unboundSender, MsgId.C2S_269, { str: item.uuid }),
      ),
    );
    const rank = itemServices.guildRank();
    return [
      ...(rank > 0 && rank <= LOWEST_OFFICER_RANK ? [destroy] : []),
      makeGearButton('btn4', 'Exchange', () =>
        tradeWithGuild(LanguageConst.guild_tips_2, item, row.guildPrice2, GuildItemType.QU),
      ),
    ];
  },
  [TipsBtnType.DaShiGuanDonate]: ({ item }) => [
    makeGearButton('btn7', 'Donate', () => {
      if (item.isLock === 1) return void MsgManager.showText('Locked - Cannot Donate');
      confirmGivingAway(item, 'Donate', () =>
        sendRequest(unboundSender, MsgId.C2S_481, { id: itemServices.embassy(), items: [item.uuid] }),
      );
    }),
  ],
  [TipsBtnType.Huozhan]: ({ item: { uuid } }) => [
    makeGearButton('btn8', chosenPieces.has(uuid) ? 'Cancel' : 'Select', () =>
      EventCenter.instance.emit(EventType.HUOZHAN_SELECTED, uuid),
    ),
  ],
};

/** Buttons for a piece in its tooltip. */
export const buttonsFor = (
  piece: Piece,
  context: TipsBtnType,
  worn: readonly ReplacedPieces[],
): readonly GearButton[] => (piece.item?.uuid ? (buttonsByContext[context]?.(piece as OwnPiece, worn) ?? []) : []);

/** Finds the button that the player most likely wants. Of several slots that is the one with the highest gain. */
export function mainButton(all: readonly GearButton[]): GearButton | undefined {
  const best = Math.max(...all.map(({ gain = Number.NEGATIVE_INFINITY }) => gain));
  if (best === Number.NEGATIVE_INFINITY) return all.at(-1);
  return best < 0 ? undefined : all.find(({ gain }) => gain === best);
}

/** Points that the piece costs or earns, in trades with the guild or an embassy. */
export function priceNote({ row }: Piece, context: TipsBtnType): string | undefined {
  const points = (count: number) => `<img src='pub_jifen'/>${count}`;
  if (context === TipsBtnType.EquipDonate) return points(row.guildPrice1);
  if (context === TipsBtnType.EquipExchange) return points(row.guildPrice2);
  return context === TipsBtnType.DaShiGuanDonate ? `Contribution Earned: ${row.donate}` : undefined;
}

/** Last question about the guild's storage. It is withdrawn when that dialog closes. */
export let bankQuestion = '';

function confirmBankAction(question: string, yes: () => void, options?: PopOptions): void {
  bankQuestion = question;
  PopManager.showPop(question, yes, null, options);
}

/** Trades a piece with the guild's storage for points. */
function tradeWithGuild(text: string, { tempId, uuid }: ItemInfo, price: number, type: number): void {
  const name = HtmlUtils.setColorAndOutline(getItemName(tempId), getItemColor(tempId));
  confirmBankAction(
    StringUtils.formatStr(text, name, price),
    () => sendRequest(unboundSender, MsgId.C2S_268, { Id: uuid, type }),
    {
      currency: 1,
      purse: 'jifen',
    },
  );
}

function refineButtons({ item, row }: OwnPiece): GearButton[] {
  if (!dialogs.get(DialogName.JingzaoDlg) || row.jingZao !== 1) return [];
  return [makeGearButton('btnJing', 'Refine', () => void LayerManager.instance?.showDlg(DialogName.JingzaoDlg, item))];
}

function dissolveButtons({ item, row }: OwnPiece): GearButton[] {
  const { DecomposeGoodsPreDlg } = DialogName;
  if (!services.isOpenById('so_fenjie') || !dialogs.get(DecomposeGoodsPreDlg)) return [];
  const open = () => void LayerManager.instance?.showDlg(DecomposeGoodsPreDlg, [[item.uuid], [row]]);
  const refuse = () => MsgManager.showText('Locked - Cannot Disenchant');
  if (item.isLock === 1) return [{ ...makeGearButton('btn9', 'Disenchant', refuse), isRefusal: true }];
  const question = dissolveWarning(item);
  return [makeGearButton('btn9', 'Disenchant', () => (question ? PopManager.showPop(question, open) : open()))];
}

/** Warning about the materials that were spent on the piece: refunded or lost. */
function dissolveWarning({ stone, forgeAttr, upgradeJieji, refineJieji }: ItemInfo): string | undefined {
  const stones = HtmlUtils.addColor(stone, '#2eef15');
  if (stone && refundsRefineStones({ forgeAttr }))
    return `Disenchanting returns materials if refined ${stones} Refine Stones will be returned - disenchant?`;
  if (stone) {
    const affixes = HtmlUtils.addColor('3 RED AFFIX', '#f10101');
    return `This gear has cost ${stones} refine stones and will not be refunded since less than ${affixes} on it. Sure to dissolve?`;
  }
  return upgradeJieji || refineJieji ? LanguageConst.upgradeFenjieTip : undefined;
}
