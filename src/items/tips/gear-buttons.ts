import { GuildItemType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { HtmlUtils } from '../../core/html-utils';
import { services } from '../../core/services';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { anybody, ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager, type PopOptions } from '../../ui/popups/pop-manager';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { returnsStones } from '../forging/rules';
import { bestChoice, gainOf, type Rivals, replace } from '../model/beside-worn';
import { canWear } from '../model/better';
import { giveAway } from '../model/dear';
import { getItemColor, getItemName } from '../model/item-rows';
import type { ItemInfo, OwnPiece, Piece } from '../model/piece';
import { putOnEquip, takeOffEquip } from '../model/requests';
import { itemServices } from '../services';
import { chosenPieces } from './chosen-pieces';

export interface GearButton {
  name: string;
  text: string;
  onTap: () => void;
  /** It only tells why not, and the tip stays. */
  isRefusal?: boolean;
  /** By how much the score rises with it; below 0 too when he can't wear it. */
  gain?: number;
}

type Buttons = (piece: OwnPiece, worn: readonly Rivals[]) => GearButton[];

const { equipParts } = LanguageConst;
/** Officers of the guild. */
const OFFICER = 2;

const button = (name: string, text: string, onTap: GearButton['onTap']): GearButton => ({ name, text, onTap });

/** One for each place where it could go, named after it when there are two. */
function wearButtons(word: (place: string) => string): Buttons {
  return (piece, worn) => {
    const { item } = piece;
    if (!worn.length) return [{ ...button('btn0', 'Equip', () => putOnEquip(item)), gain: canWear(piece) ? 0 : -1 }];
    const best = canWear(piece) ? bestChoice(piece, worn) : undefined;
    return worn.map((rivals, i) => {
      const text = worn.length > 1 ? word(equipParts[rivals[0].item!.currIndexY!] ?? '') : 'Replace';
      const gain = rivals === best ? gainOf(piece, rivals) : -1;
      return { ...button(`btn${2 + i}`, text, () => replace(piece, rivals)), gain };
    });
  };
}

/** By where the piece lies. */
const buttons: Readonly<Partial<Record<TipsBtnType, Buttons>>> = {
  [TipsBtnType.Bag]: (piece, worn) => [
    ...disenchant(piece),
    ...refine(piece),
    ...wearButtons((place) => place)(piece, worn),
  ],
  [TipsBtnType.TuoguanBg]: wearButtons((place) => `Replace ${place}`),
  // Whoever only looks at what he wears isn't invited to take it off.
  [TipsBtnType.Unwield]: (piece) => [
    ...refine(piece),
    { ...button('btn1', 'Unequip', () => takeOffEquip(piece.item)), gain: -1 },
  ],
  [TipsBtnType.EquipDonate]: ({ item, row }) => [
    button('btn5', 'Donate', () => {
      if (item.isLock === 1) return void MsgManager.showText('Locked - Cannot Donate');
      trade(LanguageConst.guild_tips_1, item, row.guildPrice1, GuildItemType.CUN);
    }),
  ],
  [TipsBtnType.EquipExchange]: ({ item, row }) => {
    const destroy = button('btn6', 'Destroy', () =>
      askAboutBank(`Sure to destroy ${row.name}? Destroying item`, () =>
        ask(anybody, MsgId.C2S_269, { str: item.uuid }),
      ),
    );
    const rank = itemServices.guildRank();
    return [
      ...(rank > 0 && rank <= OFFICER ? [destroy] : []),
      button('btn4', 'Exchange', () => trade(LanguageConst.guild_tips_2, item, row.guildPrice2, GuildItemType.QU)),
    ];
  },
  [TipsBtnType.DaShiGuanDonate]: ({ item }) => [
    button('btn7', 'Donate', () => {
      if (item.isLock === 1) return void MsgManager.showText('Locked - Cannot Donate');
      giveAway(item, 'Donate', () => ask(anybody, MsgId.C2S_481, { id: itemServices.embassy(), items: [item.uuid] }));
    }),
  ],
  [TipsBtnType.Huozhan]: ({ item: { uuid } }) => [
    button('btn8', chosenPieces.has(uuid) ? 'Cancel' : 'Select', () =>
      EventCenter.instance.emit(EventType.HUOZHAN_SELECTED, uuid),
    ),
  ],
};

/** What a tip offers to do with a piece. */
export const buttonsFor = (piece: Piece, context: TipsBtnType, worn: readonly Rivals[]): readonly GearButton[] =>
  piece.item?.uuid ? (buttons[context]?.(piece as OwnPiece, worn) ?? []) : [];

/** The one for which the player has most likely come: of several places the one where more is gained. */
export function mainButton(all: readonly GearButton[]): GearButton | undefined {
  const best = Math.max(...all.map(({ gain = Number.NEGATIVE_INFINITY }) => gain));
  if (best === Number.NEGATIVE_INFINITY) return all.at(-1);
  return best < 0 ? undefined : all.find(({ gain }) => gain === best);
}

/** What it costs or earns, where it isn't the player's own affair. */
export function priceNote({ row }: Piece, context: TipsBtnType): string | undefined {
  const points = (count: number) => `<img src='pub_jifen'/>${count}`;
  if (context === TipsBtnType.EquipDonate) return points(row.guildPrice1);
  if (context === TipsBtnType.EquipExchange) return points(row.guildPrice2);
  return context === TipsBtnType.DaShiGuanDonate ? `Contribution Earned: ${row.donate}` : undefined;
}

/** What the player was asked last about the guild's storage. Once he is sent away he needn't answer. */
export let bankQuestion = '';

function askAboutBank(question: string, yes: () => void, options?: PopOptions): void {
  bankQuestion = question;
  PopManager.showPop(question, yes, null, options);
}

/** With the guild's storage, for points. */
function trade(text: string, { tempId, uuid }: ItemInfo, price: number, type: number): void {
  const name = HtmlUtils.setColorAndOutline(getItemName(tempId), getItemColor(tempId));
  askAboutBank(StringUtils.formatStr(text, name, price), () => ask(anybody, MsgId.C2S_268, { Id: uuid, type }), {
    currency: 1,
    purse: 'jifen',
  });
}

function refine({ item, row }: OwnPiece): GearButton[] {
  if (!dialogs.get(DialogName.JingzaoDlg) || row.jingZao !== 1) return [];
  return [button('btnJing', 'Refine', () => void LayerManager.instance?.showDlg(DialogName.JingzaoDlg, item))];
}

function disenchant({ item, row }: OwnPiece): GearButton[] {
  const { DecomposeGoodsPreDlg } = DialogName;
  if (!services.isOpenById('so_fenjie') || !dialogs.get(DecomposeGoodsPreDlg)) return [];
  const open = () => void LayerManager.instance?.showDlg(DecomposeGoodsPreDlg, [[item.uuid], [row]]);
  const refuse = () => MsgManager.showText('Locked - Cannot Disenchant');
  if (item.isLock === 1) return [{ ...button('btn9', 'Disenchant', refuse), isRefusal: true }];
  const question = warningFor(item);
  return [button('btn9', 'Disenchant', () => (question ? PopManager.showPop(question, open) : open()))];
}

/** What becomes of the stones that were spent on it. */
function warningFor({ stone, forgeAttr, upgradeJieji, refineJieji }: ItemInfo): string | undefined {
  const stones = HtmlUtils.addColor(stone, '#2eef15');
  if (stone && returnsStones({ forgeAttr }))
    return `Disenchanting returns materials if refined ${stones} Refine Stones will be returned - disenchant?`;
  if (stone) {
    const affixes = HtmlUtils.addColor('3 RED AFFIX', '#f10101');
    return `This gear has cost ${stones} refine stones and will not be refunded since less than ${affixes} on it. Sure to dissolve?`;
  }
  return upgradeJieji || refineJieji ? LanguageConst.upgradeFenjieTip : undefined;
}
