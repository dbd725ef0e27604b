import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { BaseDialog, type DialogKind } from '../../ui/dialogs/base-dialog';
import type { DialogLayer } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Beside } from '../../ui/kit/beside';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Head } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { color, textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { MsgManager } from '../../ui/messages/msg-manager';
import { personOf } from '../../ui/model/person-of';
import { completeRecord } from '../friends/acquaintance';
import { SocialManager } from '../friends/social-manager';
import { type EntryLook, lookOfEntry } from './player-menu';
import { menuActions, type PlayerInfo, PlayerMenuManager } from './player-menu-manager';

export interface MenuParams {
  player_info: PlayerInfo;
  /** Ids of the entries in their order; undefined ones are skipped. */
  btn_tab: readonly (number | undefined)[];
  /** Ids of the entries that are grey, and only say why they can't be used. */
  grayBtns?: readonly number[];
  isHof?: boolean;
  /** Node that was tapped: the menu opens beside it. */
  target?: Node;
}

/** Text for grey entries. Only hired partners have such entries. */
const PARTNER_REFUSAL = 'This is a hired partner, not the player';
const MENU_WIDTH = 536;
const MENU_PADDING = 20;
const ENTRY_GAP = 12;
const FULL_ENTRY_WIDTH = MENU_WIDTH - MENU_PADDING * 2;
/** Width of an entry if two stand in a row, and the number of characters up to which they do. */
const HALF_WIDTH_ENTRY = { width: (FULL_ENTRY_WIDTH - ENTRY_GAP) / 2, letters: 18 };

interface EntryProps extends EntryLook {
  isGray: boolean;
  onTap: () => void;
}

const MenuEntry = ({ text, icon, isGray, onTap }: EntryProps) => (
  <Row
    name={text}
    skin={isGray ? 'disabledSmall' : 'secondarySmall'}
    gap={8}
    style={{
      width: text.length > HALF_WIDTH_ENTRY.letters ? FULL_ENTRY_WIDTH : HALF_WIDTH_ENTRY.width,
      height: 64,
      paddingHorizontal: 12,
      paddingBottom: 5,
    }}
    onTap={isGray ? () => MsgManager.showText(PARTNER_REFUSAL) : onTap}
  >
    {icon && <Icon icon={icon} size={36} />}
    <Row grow={1}>
      <Label look="heavy" color={isGray ? textColor.vellum.disabled : color.ink7} text={text} fit />
    </Row>
  </Row>
);

/** Header of the menu with the player's portrait, class and level. Of some players only the name is known. */
function PlayerHeader({ player }: { player: PlayerInfo }) {
  const { lv, vocation } = player;
  const txtName = (
    <Label name="txtName" look="heading" color={textColor.ink.text} text={GameUtils.getRealName(player.name)} fit />
  );
  if (!lv || !vocation) return txtName;
  const face = make(Head, { size: 72 });
  face.show(personOf(completeRecord(player)));
  return (
    <Row gap={16}>
      {face}
      <Column gap={12} grow={1}>
        {txtName}
        <Row gap={8}>
          <VocationSign vocation={vocation} />
          <Label look="caption" color={textColor.ink.muted} text={`lv.${lv}`} />
        </Row>
      </Column>
    </Row>
  );
}

/** Menu with everything that the user can do with another player. It opens beside the tapped node. */
export class PlayerMenuTips extends BaseDialog<MenuParams> {
  override kind: DialogKind = 'plain';
  override level: DialogLayer = 'Top';
  private readonly around = make(Box, { name: 'around', style: fillParent });
  private readonly sheet = make(Column, {
    skin: 'tooltip',
    gap: 18,
    style: { width: MENU_WIDTH, padding: MENU_PADDING },
  });
  private readonly place = this.sheet.node.addComponent(Beside);

  view = () => [this.around, this.sheet];

  override onLoad(): void {
    super.onLoad();
    this.sheet.node.blocksTouch = true;
    Object.assign(this.around.press, { firm: true, silent: true, onTap: this.onClickCloseBtn });
    this.place.isStill = true;
  }

  override refresh(params?: MenuParams): void {
    if (!params) {
      this.onClickCloseBtn();
      return;
    }
    const { player_info: player, btn_tab: ids, target } = params;
    const entries = ids.filter((id) => id !== undefined && menuActions.get(id)) as number[];
    this.sheet.replaceChildren([
      <PlayerHeader player={player} />,
      <Box style={{ flexWrap: 'wrap', gap: ENTRY_GAP }}>{entries.map((id) => this.makeEntry(id, params))}</Box>,
    ]);
    this.place.target = target;
    appear(this.sheet.node, 'popup');
  }

  private makeEntry(id: number, { player_info: player, grayBtns = [], isHof }: MenuParams) {
    const social = SocialManager.getInstance();
    const look = lookOfEntry(id, {
      isFriend: !!social.getFriendById(player.id),
      isBlocked: !!social.getBlockedPlayerById(player.id),
    });
    const run = () => {
      // Closes the menu first, as the entry's action may check which dialog is on top.
      this.onClickCloseBtn();
      PlayerMenuManager.doMenu(id, player, isHof);
    };
    return <MenuEntry {...look} isGray={grayBtns.includes(id)} onTap={run} />;
  }
}
