/*
 * Shows the characters of one player as cards in a popup. refresh() takes the server's answer,
 * joins each character with the damage at the same position, sorts by power, and replaces the
 * cards. RoleCard draws a single card, and a tap on it opens the gear dialog for that character.
 * Whether damage appears is decided once in refresh(), which passes undefined to hide it.
 */
import { GameUtils } from '../../../core/game-utils';
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Chip } from '../../../ui/kit/chip';
import { Popup } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { personOf } from '../../../ui/model/person-of';

interface CharactersParams {
  msg: Body<'AccPlayerInfo'>;
  /** Whether the damage of each character to a boss is shown. */
  isShowHurt?: boolean;
}

/**
 * Two cards and their gap take 312 + 12 + 312 = 636 pixels, which fits the 662 left by the page's
 * padding of 22 on both sides. A third card would need 960, so the box wraps after two. Check this
 * sum when changing a width, gap or padding.
 */
const DIALOG_WIDTH = 706;
const CARD_WIDTH = 312;
/** Heights of a card in pixels, without and with a line for the damage. */
const CARD_HEIGHT = { plain: 122, harm: 154 } as const;
const { muted, bad } = textColor.vellum;

interface CardProps {
  role: Body<'ViewPlayer'>;
  isRecent: boolean;
  /**
   * Undefined leaves out the damage line and gives the low card. A value of 0 counts as damage: it
   * gets its line and the height of 154.
   */
  harm?: number;
}

/** Card of one of the player's characters. A tap shows the character's gear. */
function RoleCard({ role, isRecent, harm }: CardProps) {
  // The assertion relies on refresh(), which drops characters without a playerMsg before any card
  // is made.
  const { name, lv, vocation, zhanli, touxiangId, race } = role.playerMsg!;
  const look = () => LayerManager.showDlgById(DialogName.OtherRoleInfo, { playerInfo: role, isHof: true });
  const head = make(Head, { size: 84 });
  head.show(personOf({ name, lv, vocation, touxiangId, race }));
  const realName = GameUtils.getRealName(name);
  return (
    <Row
      name={realName}
      skin="row"
      gap={12}
      style={{
        width: CARD_WIDTH,
        height: CARD_HEIGHT[harm === undefined ? 'plain' : 'harm'],
        paddingHorizontal: 14,
        paddingBottom: 4,
      }}
      onTap={look}
    >
      {head}
      <Column grow={1} gap={5}>
        <Label look="heading" text={realName} fit />
        <Row gap={6}>
          <VocationSign vocation={vocation} />
          <Chip text={`lv.${lv}`} />
          {isRecent && <Chip text="Recent" green />}
        </Row>
        <Row gap={5}>
          <Icon icon="power" size={24} />
          <Label look="caption" color={muted} text={`Power ${MyUtils.formatNum2(zhanli)}`} />
        </Row>
        {harm !== undefined && <Label look="caption" color={bad} text={`DMG: ${MyUtils.formatNum(harm)}`} fit />}
      </Column>
    </Row>
  );
}

/** Dialog with all characters of another player, the strongest first. */
export class GuildRoleDlg extends BaseDialog<CharactersParams> {
  override kind = 'popup' as const;
  /**
   * Kept as a field so that refresh() can swap the cards while the popup around them stays.
   */
  private readonly cards = make(Box, { gap: 12, style: { flexWrap: 'wrap', alignSelf: 'stretch' } });

  view = () => (
    <Popup
      title="Their Role"
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 22, gap: 16 }}
    >
      <Label look="caption" color={muted} text="All characters of this player" />
      {this.cards}
      <Row gap={6}>
        <Label look="small" color={muted} text="Mount and collection bonuses:" />
        <Label look="small" color={muted} text="Shared across server Roles" />
      </Row>
    </Popup>
  );

  override refresh(params?: CharactersParams): void {
    // Without params there is nothing to show, so the dialog closes itself.
    if (!params) {
      this.onClickCloseBtn();
      return;
    }
    const { id, playerInfo, longValue } = params.msg;
    // Damage belongs to a character by position, so the two are paired before anything is dropped
    // or sorted. If the second of three characters has no playerMsg and the damages are 5, 7 and
    // 9, the third still gets 9. A missing damage counts as 0.
    const roles = playerInfo.flatMap((role, i) => (role.playerMsg ? [{ role, harm: longValue[i] ?? 0 }] : []));
    // Replaces all cards, so nothing remains from a player shown earlier. The character whose id
    // equals the message's id is marked as recent, wherever the sorting puts him.
    this.cards.replaceChildren(
      roles
        .toSorted((a, b) => b.role.playerMsg!.zhanli - a.role.playerMsg!.zhanli)
        .map(({ role, harm }) => (
          <RoleCard role={role} isRecent={role.playerMsg!.id === id} harm={params.isShowHurt ? harm : undefined} />
        )),
    );
  }
}
