import { EventType } from '../../core/events/event-type';
import { LanguageConst } from '../../core/texts/language-const';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear, motion } from '../../ui/kit/appear';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { BaseTips } from '../../ui/tips/base-tips';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { Tab } from '../../ui/widgets/tab';
import { comparisonsFor, gearPowerOf, powerGain, type ReplacedPieces } from '../model/compare-with-worn';
import { echoEffectOfReplacing } from '../model/echo';
import { findPiece, pieceOf } from '../model/owned-items';
import { gearKindText, type KnownItem, type Piece } from '../model/piece';
import { buttonsFor, type GearButton, mainButton, priceNote } from './gear-buttons';
import { gearFacts } from './gear-facts';
import { ChangePlate } from './line-rows';
import { TipHead, TipPanel } from './tip-parts';

const { hint, gold } = textColor.ink;
const { Bag, DaShiGuanDonate, Huozhan, EquipDonate } = TipsBtnType;
/** Contexts in which the tooltip has a padlock. */
const LOCKABLE_CONTEXTS: readonly TipsBtnType[] = [Bag, DaShiGuanDonate, Huozhan, EquipDonate];

const COMPARISON_WIDTH = 730;
const SINGLE_WIDTH = 480;
/** Seconds until the plate with the difference in score appears. */
const CHANGE_PLATE_DELAY_SECONDS = 0.08;
/** Seconds in which the other worn piece fades in. */
const FADE_SECONDS = 0.12;
const UNLOCKED_COLOR = '#6474A6';

/** Tooltip of a piece of gear. It compares the piece with the worn one that would be replaced. */
export class EquipTips extends BaseTips {
  override readonly isLong = true;
  /** Index of the worn piece that is compared, if there are two. */
  private tab = 0;
  /** Parts of the tooltip that change with the tab. */
  private comparisonParts: readonly Component[] = [];

  override onLoad(): void {
    this.style = {};
    this.on.addEvent(EventType.ITEM_CHANGE, (_ids, _set, uuids) => {
      const { uuid } = (this.dataSource?.tipsData ?? {}) as KnownItem;
      if (uuid && uuids.has(uuid)) this.draw();
    });
  }

  protected override updateByDataSource(): void {
    this.tab = 0;
    const plate = this.draw();
    if (!plate) return;
    // The plate appears a moment later, to draw attention to it.
    plate.node.alpha = 0;
    this.scheduleOnce(() => plate.isValid && appear(plate.node, 'gain'), CHANGE_PLATE_DELAY_SECONDS);
  }

  /** Redraws the tooltip. Returns the plate with the difference in score. */
  private draw(): Component | undefined {
    const { tipsData, showBtnsType = TipsBtnType.No } = this.dataSource ?? {};
    const known = tipsData as KnownItem | undefined;
    // The piece may have changed since the tooltip was opened.
    const piece = known && pieceOf((known.uuid && findPiece(known.uuid)) || known);
    if (!piece) return undefined;
    const compared = comparisonsFor(piece, showBtnsType);
    const worn = compared[this.tab] ?? compared[0];
    const change = worn ? powerGain(piece, worn) : 0;
    const plate = change !== 0 && <ChangePlate change={change} />;
    const rival = worn && <GearTipHead piece={worn[0]} besides={worn[1]} />;
    const read = gearFacts(piece, worn);
    this.comparisonParts = [rival, read].flatMap((part) => part ?? []);
    this.isWide = !!worn;
    this.replaceChildren(
      <TipPanel width={worn ? COMPARISON_WIDTH : SINGLE_WIDTH}>
        {compared.length > 1 && this.makeTabs(compared)}
        <Row gap={6}>
          {rival}
          <GearTipHead piece={piece} />
        </Row>
        <Row gap={10} justify={worn ? 'center' : 'flex-start'} style={{ height: 66, paddingHorizontal: 12 }}>
          {worn && <Label look="plate" color={hint} text="Equipped" />}
          {worn && <Label look="heading" color={hint} text={gearPowerOf(...worn).toLocaleString('en')} />}
          {plate}
          <Label look="heading" color="#FFFFFF" text={gearPowerOf(piece).toLocaleString('en')} />
          <Label look="plate" color={hint} text="Score" />
          {LOCKABLE_CONTEXTS.includes(showBtnsType) && piece.item?.uuid && this.makePadlock(piece.item)}
        </Row>
        {read}
        {worn && makeNoteRow(echoWarning(piece, worn))}
        {makeNoteRow(priceNote(piece, showBtnsType))}
        {this.makeButtons(buttonsFor(piece, showBtnsType, compared))}
      </TipPanel>,
    );
    return plate || undefined;
  }

  private makeTabs(compared: readonly ReplacedPieces[]) {
    const kind = compared[0]![0].row.equipType1;
    const names = kind === 'One-Hand' ? ['Main Hand', 'Off Hand'] : compared.map((_, i) => `${kind} ${i + 1}`);
    const tab = make(Tab, { name: 'tab', look: 'ink', tabs: names, style: { width: 354 } });
    tab.selectIndexWithoutNotify(this.tab);
    tab.bindSelectHandler((index) => {
      this.tab = index;
      this.draw();
      this.fadeInComparison();
    });
    return (
      <Row gap={6}>
        {tab}
        <Label look="plate" color={hint} text="Replace which one?" align="center" style={{ flexGrow: 1 }} />
      </Row>
    );
  }

  /** Fades in the other worn piece, with all that it changes. */
  private fadeInComparison(): void {
    if (motion.isReduced) return;
    for (const { node } of this.comparisonParts) {
      node.alpha = 0;
      animate(node).to(FADE_SECONDS, { alpha: 1 }).start();
    }
  }

  /** Padlock of a piece. Its icon changes at once, and goes back if the server refuses. */
  private makePadlock({ isLock, currIndexX: intValue, currIndexY: intValue2, uuid: strValue }: KnownItem) {
    const picture = make(Icon, { size: 38 });
    const show = (isLocked: boolean) => {
      picture.icon = isLocked ? 'lock' : 'unlocked';
      picture.tint = isLocked ? '#FFFFFF' : UNLOCKED_COLOR;
    };
    const isLocked = isLock === 1;
    show(isLocked);
    const toggle = () => {
      show(!isLocked);
      sendRequest(picture, MsgId.C2S_56, { intValue, intValue2, strValue }, undefined, () => show(isLocked));
    };
    return (
      <Row
        name="lockTog"
        justify="center"
        onTap={toggle}
        style={{ position: 'absolute', right: 0, width: 60, height: 60 }}
      >
        {picture}
      </Row>
    );
  }

  private makeButtons(all: readonly GearButton[]) {
    if (!all.length) return null;
    const main = mainButton(all);
    const isCrowded = all.length > (this.isWide ? 3 : 2);
    return (
      <Row gap={14} style={{ marginTop: 8, marginHorizontal: 8 }}>
        {all.map((one) => (
          <Button
            name={one.name}
            text={one.text}
            look={one === main ? 'primary' : 'secondary'}
            onTap={() => {
              one.onTap();
              if (!one.isRefusal) LayerManager.instance?.closeDlg(DialogName.TipsDlg);
            }}
            style={{ flexGrow: 1, flexShrink: 1, ...(isCrowded ? NARROW_PADDING : {}) }}
          />
        ))}
      </Row>
    );
  }
}

/** Padding with which four buttons fit in a row, or three in a narrow tooltip. */
const NARROW_PADDING = { paddingLeft: 14, paddingRight: 14 } as const;

const makeNoteRow = (text?: string) =>
  text && <RichText ground="ink" color={gold} text={text} style={{ alignSelf: 'center', marginTop: 6 }} />;

/** Effect of the Abyss Echo: it can make the player weaker with a better piece, or stronger with a worse one. */
function echoWarning(piece: Piece, worn: ReplacedPieces): string | undefined {
  const { before, after, gain } = echoEffectOfReplacing(piece, worn);
  return gain ? `Abyss Echo ${before} → ${after}: ${gain > 0 ? '+' : '−'}${Math.abs(gain)}` : undefined;
}

/** Head of one of the compared pieces. `besides`: piece in the other hand that is replaced as well. */
function GearTipHead({ piece: { row, item }, besides }: { piece: Piece; besides?: Piece }) {
  const quality = LanguageConst.qualityName[row.quality] ?? '';
  const kind = `${quality}${item?.source === 1 ? '(Abyss)' : ''} · ${gearKindText(row)}`;
  const below = besides ? `and ${besides.row.name}` : kind;
  return <TipHead item={item ?? row} below={below} options={{ isShowLv: true, isShowHuanHua: true, showSet: true }} />;
}
