import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { BaseDialog, type DialogKind } from '../../ui/dialogs/base-dialog';
import type { DialogLayer } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Beside } from '../../ui/kit/beside';
import { Box, Column, Row, whole } from '../../ui/kit/box';
import { Head } from '../../ui/kit/head';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { color, textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { MsgManager } from '../../ui/messages/msg-manager';
import { personOf } from '../../ui/model/person-of';
import { acquaint } from '../friends/acquaintance';
import { SocialManager } from '../friends/social-manager';
import { type EntryLook, lookOfEntry } from './player-menu';
import { menuDeeds, type PlayerInfo, PlayerMenuManager } from './player-menu-manager';

export interface MenuParams {
  player_info: PlayerInfo;
  /** Ids of entries in their order. */
  btn_tab: readonly (number | undefined)[];
  /** Those that are shown and only say why they do nothing. */
  grayBtns?: readonly number[];
  isHof?: boolean;
  /** What was touched. */
  target?: Node;
}

/** Only companions have grey entries. */
const PLAYED = 'This is a hired partner, not the player';
const WIDTH = 536;
const PADDING = 20;
const GAP = 12;
const WHOLE = WIDTH - PADDING * 2;
/** Two stand in a row, as long as so many letters are enough. */
const HALF = { width: (WHOLE - GAP) / 2, letters: 18 };

interface EntryProps extends EntryLook {
  isGray: boolean;
  onTap: () => void;
}

const Entry = ({ text, icon, isGray, onTap }: EntryProps) => (
  <Row
    name={text}
    skin={isGray ? 'disabledSmall' : 'secondarySmall'}
    gap={8}
    style={{
      width: text.length > HALF.letters ? WHOLE : HALF.width,
      height: 64,
      paddingHorizontal: 12,
      paddingBottom: 5,
    }}
    onTap={isGray ? () => MsgManager.showText(PLAYED) : onTap}
  >
    {icon && <Icon icon={icon} size={36} />}
    <Row grow={1}>
      <Label look="heavy" color={isGray ? textColor.vellum.disabled : color.ink7} text={text} fit />
    </Row>
  </Row>
);

/** Of some only the name is known. */
function WhoItIs({ player }: { player: PlayerInfo }) {
  const { lv, vocation } = player;
  const txtName = (
    <Label name="txtName" look="heading" color={textColor.ink.text} text={GameUtils.getRealName(player.name)} fit />
  );
  if (!lv || !vocation) return txtName;
  const face = make(Head, { size: 72 });
  face.show(personOf(acquaint(player)));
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

/** What can be done with somebody, beside the finger that has touched him. */
export class PlayerMenuTips extends BaseDialog<MenuParams> {
  override kind: DialogKind = 'plain';
  override level: DialogLayer = 'Top';
  private readonly around = make(Box, { name: 'around', style: whole });
  private readonly sheet = make(Column, { skin: 'tooltip', gap: 18, style: { width: WIDTH, padding: PADDING } });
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
    const entries = ids.filter((id) => id !== undefined && menuDeeds.get(id)) as number[];
    this.sheet.refill([
      <WhoItIs player={player} />,
      <Box style={{ flexWrap: 'wrap', gap: GAP }}>{entries.map((id) => this.makeEntry(id, params))}</Box>,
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
      // It goes first: what the entry opens may ask which dialog is the top one.
      this.onClickCloseBtn();
      PlayerMenuManager.doMenu(id, player, isHof);
    };
    return <Entry {...look} isGray={grayBtns.includes(id)} onTap={run} />;
  }
}
