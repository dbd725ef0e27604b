/*
 * Shows a company for hire in the scene of its raid, lets the player compare its members, mark it
 * as a favorite and hire it. `refresh` stores the offer and fills the parts that the fields hold,
 * and the tap handlers later read the stored offer. Both favoriting and hiring go through
 * `sendRequest`, and the dialog changes only in the callbacks of these requests. A successful hire
 * is also noted in `TeamFubenManager`, where the dialog before the raid finds the company's name.
 */
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { PartyScene } from '../../dungeon/party-scene';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { MsgManager } from '../../ui/messages/msg-manager';
import { uiServices } from '../../ui/services';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import { TeamCounts } from './counts';
import { HiringFees } from './fees';
import { figureOf, type Mercenary, mercenariesOf } from './mercenary';
import type { YongbingRow } from './tables';
import { YongbingManager } from './yongbing-manager';
import type { Company } from './yongbing-recruit-item';

const { muted } = textColor.vellum;

/** Column for one member of a company, so that members can be compared. A tap opens the details of the player. */
const RecruitHuobanItem = ({ who }: { who: Mercenary }) => {
  // `serverId` is needed besides `id`, because a tap looks the player up on his own server, which
  // may not be that of the viewer.
  const { id, serverId, name, vocation, level, power, gearLevel } = who;
  return (
    <Column
      name={name}
      skin="row"
      align="center"
      gap={5}
      style={{ flexGrow: 1, flexBasis: 0, height: 116, paddingTop: 10 }}
      onTap={() => uiServices.lookAtPlayer(serverId, id)}
    >
      <Row gap={5}>
        {make(VocationSign, { vocation })}
        <Label look="chip" text={`lv.${level}`} />
      </Row>
      <Label look="heavy" text={MyUtils.formatNum2(power)} />
      <Label look="small" color={muted} text={`Gear ${gearLevel.toFixed(1)}`} />
    </Column>
  );
};

/**
 * What the dialog needs to show a price: the company sets the amount, the row of the raid sets the
 * currencies.
 */
interface HireOffer {
  info: Company;
  yongbingData: YongbingRow;
}

/** Dialog for hiring a mercenary company, with its five members and its price. */
export class TeamRecruitDlg extends BaseDialog<HireOffer> {
  override kind = 'popup' as const;
  /**
   * Unset until `refresh` gets an offer with a raid. Until then, taps on the buttons do nothing.
   */
  private offer?: HireOffer;
  private readonly scene = new PartyScene();
  private readonly members = make(Row, { gap: 7 });
  private readonly txtPower = make(Label, { name: 'txt_power', look: 'heading' });
  private readonly cost = new HiringFees();
  /**
   * Both buttons are always part of the view, and `showFavouriteState` shows one of them at a
   * time. The last argument is the value that a tap sends: 1 adds the company, 0 removes it.
   */
  private readonly btnAdd = this.makeFavouriteButton('btn_shoucang', 'Add to favorites', 1);
  private readonly btnRemove = this.makeFavouriteButton('btn_quxiao', 'Remove from favorites', 0);
  private readonly btnRecruit = make(Button, {
    name: 'btnRecruit',
    text: 'Recruit',
    look: 'primary',
    grow: 1,
    onLost: () => this.close(),
    onTap: () => this.hireCompany(),
  });
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    // Selects the rules text about mercenary prices by its key.
    onRules: () => this.onRuleBtnEvent('yongbingPrice'),
    style: { width: 718 },
    pageStyle: { gap: 10, padding: 22, paddingBottom: 8, alignItems: 'stretch' },
  });

  /**
   * Only arranges the parts that the fields hold, so `refresh` can change them in place without
   * building the view again.
   */
  view = () => {
    this.frame.children = [
      <Box style={{ height: 380 }}>{this.scene}</Box>,
      this.members,
      <Row justify="space-between" style={{ height: 62, paddingHorizontal: 6 }}>
        <Row gap={8}>
          <Icon icon="power" size={34} />
          <Label color={muted} text="Total CP:" />
          {this.txtPower}
        </Row>
        {[this.btnAdd, this.btnRemove]}
      </Row>,
      <Foot
        line={
          <Column gap={4}>
            {this.cost}
            <Label look="small" align="center" color={muted} text="Recruitment cost deducted when dungeon starts" />
            <TeamCounts hiresLabel="Weekly Recruits Left:" />
          </Column>
        }
      >
        {this.btnRecruit}
      </Foot>,
    ];
    return this.frame;
  };

  override refresh(offer?: HireOffer): void {
    // Without the row of the raid there is neither a map nor a currency to show, so such a call
    // leaves the dialog and the stored offer as they are.
    if (!offer?.yongbingData) return;
    this.offer = offer;
    const { info, yongbingData } = offer;
    // Converted once for both the scene and the columns, so that they show the same members in the
    // same order.
    const members = mercenariesOf(info.playerInfo);
    this.frame.title = GameUtils.getRealName(info.name);
    this.scene.mapId = yongbingData.id;
    this.scene.party = members.map(figureOf);
    this.members.replaceChildren(members.map((who) => <RecruitHuobanItem who={who} />));
    this.txtPower.text = MyUtils.formatNum2(info.power);
    // The same amount applies to each currency. With currencies a and b and a price of 2670, the
    // prices are [a, 2670] and [b, 2670].
    this.cost.prices = yongbingData.requireGold.map(([money]) => [money, info.price]);
    this.showFavouriteState(info.isCollect === 1);
  }

  /**
   * Passes the tapped button on to the request, so that one handler serves both buttons.
   */
  private makeFavouriteButton(name: string, text: string, wish: 0 | 1): Button {
    const style = { width: 296, paddingHorizontal: 8 };
    return make(Button, { name, text, size: 'small', style, onTap: (button) => this.setFavourite(button, wish) });
  }

  private showFavouriteState(isFavourite: boolean): void {
    this.btnAdd.visible = !isFavourite;
    this.btnRemove.visible = isFavourite;
  }

  private setFavourite(button: Button, intValue: 0 | 1): void {
    if (!this.offer) return;
    const { info, yongbingData } = this.offer;
    // General-purpose fields: `intValue` is the wish, and the strings are the company's id, its
    // server and the raid, in this order.
    const wish = { intValue, strValue: info.teamId, strValue2: info.serverId, strValue3: yongbingData.id };
    // The buttons swap in the callback, not on the tap, so a request without success leaves the
    // shown state alone.
    sendRequest(button, MsgId.C2S_1011, wish, () => {
      this.showFavouriteState(intValue === 1);
      MsgManager.showText(intValue ? 'Favorited' : 'Remove from favorites');
    });
  }

  /**
   * Checks the money before the weekly limit, so a player who lacks both is told about the
   * currency. The money is checked now although, as the foot of the dialog says, it is deducted
   * only when the dungeon starts.
   */
  private hireCompany(): void {
    const { info } = this.offer ?? {};
    if (!info) return;
    if (!this.cost.canAfford) MsgManager.showText('Insufficient Currency');
    else if (YongbingManager.getInstance().cacheRecruitNum <= 0) MsgManager.showText('Weekly Recruits Exhausted');
    else
      sendRequest(this.btnRecruit, MsgId.C2S_1012, { strValue: info.teamId, intValue: 0 }, () => {
        MsgManager.showText('Recruit Success');
        // The company is stored under the id of its first member. If that id is missing, the
        // company isn't stored, but the hire still counts as done and the dialog closes.
        const first = info.playerInfo[0]?.playerMsg?.id;
        if (first) TeamFubenManager.myYongbingTeams.set(first, info);
        this.close();
      });
  }
}
