/*
 * Turns a card row and the player's record of that card into what the shelf, the stage and the
 * card's dialog show. The status in the record picks one of three outcomes: raise the card,
 * activate it, or look for its item. Activation sends its request directly, while raising a level
 * or a star goes through a further dialog. The results are snapshots of the record at the time of
 * the call, so they have to be built again after the record changes.
 */
import { GlobalData } from '../../core/record/global-data';
import type { CollectionCard } from '../../core/record/login-records';
import { getItemConfigById, itemPicture } from '../../items/model/item-rows';
import { missingOrGoalText, priceOf, pricesOfAmounts } from '../../items/widgets/prices';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { CostLine } from '../../ui/kit/cost';
import { Label } from '../../ui/kit/label';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';
import type { ExhibitDetails } from '../../ui/kit/showcase/exhibition';
import { type QualityId, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { missingLevelText } from '../widgets/missing-level-text';
import { cardGrowths } from './card-growths';
import { cardPower } from './card-strength';
import { type CardRow, MONSTER_CARD_TYPE } from './card-tables';
import {
  CardStatus,
  canActivateOrRaiseCard,
  cardLevelRow,
  cardRecordOf,
  cardStarRow,
  checkCardUpgrade,
  checkCardUpStar,
} from './cards';
import { placeName } from './sources';

const { muted } = textColor.vellum;

/** Card with the data that the shelf and the stage show. */
export interface CardExhibit extends Exhibit {
  card: Readonly<CardRow>;
}

/**
 * Shifts the quality of a card by one to get the id in the theme, so quality 1 becomes 2. The cast
 * hides values outside the theme's range from the type checker.
 */
export const qualityOf = ({ quality }: Pick<CardRow, 'quality'>): QualityId => (quality + 1) as QualityId;

/**
 * A card at level 0 keeps its plain name, and at level 3 it gets " +3" behind it. Only monster
 * cards get a model path. Any status other than active or ready counts as locked.
 */
export function exhibitOf(card: Readonly<CardRow>): CardExhibit {
  const record = cardRecordOf(card.id);
  const { status, star, lv } = record;
  return {
    card,
    name: lv ? `${card.name} +${lv}` : card.name,
    model: card.type === MONSTER_CARD_TYPE ? `monster/${getItemConfigById(card.Equipid)?.iconId}` : '',
    picture: itemPicture(card.Equipid),
    quality: qualityOf(card),
    state: status === CardStatus.active ? 'owned' : status === CardStatus.ready ? 'ready' : 'locked',
    stars: star,
    canRise: canActivateOrRaiseCard(record),
  };
}

/**
 * Without a layer manager instance the call does nothing. `void` drops the result, so callers
 * cannot wait for the dialog.
 */
export const openCardDialog = (name: DialogName, params?: unknown) => void LayerManager.instance?.showDlg(name, params);

/** Whether the player's level allows activating the card. */
export const hasLevelToActivate = ({ playerLv }: Readonly<CardRow>): boolean => GlobalData.playerData.level >= playerLv;

/**
 * Text and buttons for what the player can do with a card, on the card's page and in its dialog. `leave` closes the
 * dialog when a button opens another one.
 */
export function actionsOf(card: Readonly<CardRow>, leave?: () => void): Pick<ExhibitDetails, 'line' | 'buttons'> {
  // The status is read anew for each call. What is neither active nor ready falls through to the
  // hint and the button that tells where the item is found.
  const record = cardRecordOf(card.id);
  if (record.status === CardStatus.active) return raiseActions(record, leave);
  if (record.status === CardStatus.ready) return activationAction(card);
  return {
    line: (
      <Label
        look="caption"
        color={muted}
        text="Activate the collection after obtaining the corresponding item"
        align="center"
        wrap
        style={{ minHeight: 56, maxWidth: 440, alignSelf: 'center' }}
      />
    ),
    buttons: (
      <Button
        name="btnFind"
        text="Where to Find"
        look="primary"
        grow={1}
        onTap={() => PopManager.showItemNotEnoughTip(card.Equipid)}
      />
    ),
  };
}

/**
 * Activation costs one piece of the card's own item. The cost line reports a missing item or
 * level, but the button's `active` depends on the level alone.
 */
function activationAction(card: Readonly<CardRow>): Pick<ExhibitDetails, 'line' | 'buttons'> {
  // The level check is inclusive: with `playerLv` 30, a player at level 29 gets this text and one
  // at level 30 can activate.
  const tooLow = `Reach Lv ${card.playerLv} to activate this`;
  const price = priceOf(card.Equipid, 1);
  return {
    line: (
      <CostLine text={missingOrGoalText('Activate', [price])} costs={[price]} lacks={missingLevelText(card.playerLv)} />
    ),
    buttons: (
      <Button
        name="btn_jihuo"
        text="Activate"
        look="primary"
        grow={1}
        active={hasLevelToActivate(card)}
        onRefuse={() => MsgManager.showText(tooLow)}
        onTap={(button) => sendRequest(button, MsgId.C2S_81, { str: card.id })}
      />
    ),
  };
}

/**
 * Expects the record of an active card. The highest level or star is not stored as a number: it is
 * reached when the tables have no row for the next one.
 */
function raiseActions(record: CollectionCard, leave?: () => void): Pick<ExhibitDetails, 'line' | 'buttons'> {
  const { uuid, lv, star } = record;
  // Type 0 opens the dialog for the level and type 1 the one for the star. The record is fetched
  // at the tap, so the dialog gets the current one even if it was replaced after the buttons were
  // made.
  const open = (type: number) => () => {
    openCardDialog(DialogName.CangPinShengJiDlg, { type, cardData: cardRecordOf(uuid) });
    leave?.();
  };
  const rest = (text: string) => () => MsgManager.showText(text);
  const up = (
    <Button
      name="btn_up"
      text="Upgrade"
      look="primary"
      grow={1.4}
      active={!!cardLevelRow(uuid, lv + 1)}
      onRefuse={rest('Collection Lv Maxed')}
      onTap={open(0)}
    />
  );
  const upStar = (
    <Button
      name="btn_upStar"
      text="Add Star"
      grow={1}
      active={!!cardStarRow(uuid, star + 1)}
      onRefuse={rest('Collection Star Lv Maxed')}
      onTap={open(1)}
    />
  );
  // The checks take the current level and star, not the next ones. The dots are attached to the
  // button objects, so both buttons must exist by now.
  RedPointManager.showOrHideRed(up, checkCardUpgrade(uuid, lv));
  RedPointManager.showOrHideRed(upStar, checkCardUpStar(uuid, star));
  // The price of a step stands in the row of the star that the card has now, and the next row only
  // proves that there is a step. At star 2, row 3 must exist and the cost is read from row 2.
  // Without a next row the result is undefined, and the line says that the maximum is reached.
  const costs = cardStarRow(uuid, star + 1) && cardStarRow(uuid, star)?.costEquip;
  // The tables can hold amounts as text, as in `['Card', '1']`, so the count is converted to a
  // number.
  const prices = costs && pricesOfAmounts(costs.map(([id = '', count]) => [id, Number(count)]));
  return {
    line: prices ? (
      <CostLine text={missingOrGoalText('Next star', prices)} costs={prices} />
    ) : (
      <Row justify="center" style={{ height: 56 }}>
        <Label look="heavy" color={muted} text="Collection Star Lv Maxed" />
      </Row>
    ),
    buttons: [upStar, up],
  };
}

/** Details of the card on the stage. */
export function detailsOf({ card }: CardExhibit): ExhibitDetails {
  const { lv, star, status } = cardRecordOf(card.id);
  // Holds the row of the next level, or a falsy value for a card that is not active or has no
  // level left. An active card at level 3 is compared with level 4. Otherwise both sides of the
  // comparison are equal, so no growth is promised. The star stays the same on both sides.
  const canRise = status === CardStatus.active && cardLevelRow(card.id, lv + 1);
  const { main, advanced } = cardGrowths(card, { lv, star }, { lv: canRise ? lv + 1 : lv, star });
  return {
    bonuses: [...main, ...advanced],
    facts: [
      { icon: 'map', text: placeName(card) },
      { icon: 'power', text: `Power +${cardPower(card, lv, star)}` },
    ],
    ...actionsOf(card),
  };
}
