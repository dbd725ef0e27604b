/*
 * Lets the player pick the partners that stand for hire in one raid and sends them to the server.
 * The selection lives in the map that `YongbingManager` shares, and the actions of the partner
 * list change that map and then emit `YONGBING_PARTNER_NUM_CHANGE`. The event leads to
 * `showSelection`, which derives the picture, the count, the colours and the state of the button
 * from the map. `refresh` loads the team already registered and remembers its key, so that the
 * same team can't be signed up again unchanged.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyUtils } from '../../core/my-utils';
import { type PartnerSource, partnersOf } from '../../dungeon/partner';
import { PartyScene } from '../../dungeon/party-scene';
import { PartnerList } from '../../dungeon/room-dialogs/partner-list';
import { make } from '../../engine/make';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Box, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import { HiringFees } from './fees';
import { figureOf, mercenariesOf } from './mercenary';
import { TEAM_SIZE } from './rules';
import type { YongbingRow } from './tables';
import { YongbingManager } from './yongbing-manager';

const { muted, text, good, bad } = textColor.vellum;
/**
 * The same map object as in the manager, not a copy. It must be changed in place, because a new
 * map would leave this reference pointing to the old one.
 */
const selectedPartners = YongbingManager.cachePlayerInfoMap;

const emitSelectionChange = () => EventCenter.instance.emit(EventType.YONGBING_PARTNER_NUM_CHANGE);

/** Sorts partners by their power, each together with his skill sets. */
function sortPartners({ players, skillPrograms }: Body<'Partners'>): Body<'Partners'> {
  // The two arrays belong together by index: entry i of `skillPrograms` is for player i. They are
  // joined before sorting and separated afterwards, since sorting the players alone would assign
  // skill sets to the wrong ones.
  const both = players.map((player, i) => ({ player, sets: skillPrograms[i]! }));
  const by = (key: 'zhanli' | 'equiplv') => (a: (typeof both)[number], b: (typeof both)[number]) =>
    (b.player.playerMsg?.[key] ?? 0) - (a.player.playerMsg?.[key] ?? 0);
  // Highest `zhanli` first, and `equiplv` decides between equals: of two partners with 900, the
  // one with 12 comes before the one with 10. A partner without `playerMsg` counts as 0 in both.
  both.sort((a, b) => by('zhanli')(a, b) || by('equiplv')(a, b));
  return { players: both.map(({ player }) => player), skillPrograms: both.map(({ sets }) => sets) };
}

/** Dialog in which the player registers five partners as a team for hire. */
export class YongbingRegisterDlg extends BaseDialog<YongbingRow> {
  private row?: YongbingRow;
  /** Team that is already registered for the raid, in the format of `selectionKey`. */
  private registered = '';
  private readonly scene = new PartyScene();
  private readonly txtPower = make(Label, { name: 'txtPower', look: 'heavy' });
  private readonly txtCount = make(Label, { name: 'txtCount', look: 'heading' });
  private readonly list = new PartnerList();
  private readonly fees = new HiringFees();
  private readonly btnSign = make(Button, {
    name: 'btnSign',
    text: 'Sign up',
    look: 'primary',
    grow: 1,
    onLost: () => this.close(),
    onRefuse: () => this.explainRefusal(),
    onTap: () => this.signUp(),
  });
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn, pageStyle: { gap: 12 } });

  view = () => {
    this.frame.children = [
      <Box style={{ height: 380 }}>{this.scene}</Box>,
      <Label
        look="caption"
        color={muted}
        align="center"
        text="You earn Friendship Tokens when players hire these five."
      />,
      <Row justify="space-between" style={{ height: 44, paddingHorizontal: 4 }}>
        <Row gap={8}>
          <Icon icon="power" size={32} />
          <Label color={muted} text="Required Power:" />
          {this.txtPower}
        </Row>
        {this.txtCount}
      </Row>,
      this.list,
      <Foot line={this.fees}>{this.btnSign}</Foot>,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.YONGBING_PARTNER_NUM_CHANGE, () => this.showSelection());
  }

  override refresh(row?: YongbingRow): void {
    // Without a raid the dialog keeps what it shows.
    if (!row) return;
    this.row = row;
    const { id, mapName, loginGold } = row;
    this.frame.title = mapName;
    this.scene.mapId = id;
    this.fees.prices = loginGold.map(([money, amount]) => [money, Number(amount)]);
    // The map is static and outlives the dialog, so a selection for another raid could still be in
    // it.
    selectedPartners.clear();
    for (const player of YongbingManager.getInstance().getTeamInfoMap(id)?.playerInfo ?? [])
      if (player.playerMsg) selectedPartners.set(player.playerMsg.id, player);
    // Taken after the registered team is loaded and before the player can change anything. Without
    // a registered team the key is an empty string, which no full selection can equal.
    this.registered = this.selectionKey;
    this.showSelection();
    this.list.show(this.partnersFor(row), this.selectedTeamState);
  }

  private get selectedTeamState() {
    return { ids: [...selectedPartners.keys()], isFull: selectedPartners.size >= TEAM_SIZE };
  }

  /** Ids of the selected partners with their skill sets, to compare two selections. */
  private get selectionKey(): string {
    // Sorted, so that the order of selection doesn't matter. Partner `a` with set 0 and partner
    // `b` with set 2 give `a 0,b 2` either way, while another set for `b` changes the key and
    // counts as a new team.
    return Array.from(selectedPartners.keys(), (id) => `${id} ${TeamFubenManager.getPartnerProgramIndex(id)}`)
      .sort()
      .join();
  }

  /** Partners for the list. Selected partners that the server no longer names are removed from the selection. */
  private partnersFor({ id: mapId }: YongbingRow): PartnerSource {
    // Full data of the partners by id. The list hands back a partner of its own format, from which
    // `add` takes the id to find the data that the selection stores.
    const known = new Map<string, Body<'ViewPlayer'>>();
    return {
      ask: (hear) =>
        queryServer(this, MsgId.C2S_1006, { str: mapId }, (answer) => {
          for (const player of answer.players) if (player.playerMsg) known.set(player.playerMsg.id, player);
          // A `Map` allows changes to existing keys and deletions during iteration. Setting an
          // existing key also keeps its position, so fresh data doesn't reorder the team.
          for (const id of selectedPartners.keys()) {
            const player = known.get(id);
            if (player) selectedPartners.set(id, player);
            else selectedPartners.delete(id);
          }
          // The list gets its partners before the event is emitted, because the event makes
          // `showSelection` call `updateTeam` on that list.
          hear(partnersOf(sortPartners(answer)));
          emitSelectionChange();
        }),
      add(_button, { id }) {
        // Relies on the list offering partners from an answer, which are put into `known` before
        // the list hears of them.
        selectedPartners.set(id, known.get(id)!);
        emitSelectionChange();
      },
      remove(_button, { id }) {
        selectedPartners.delete(id);
        emitSelectionChange();
      },
      changeSkillSet(_button, { id }, set, _isIn, done) {
        TeamFubenManager.setPartnerProgramIndex(id, set);
        done();
        // The selected ids stay the same, but the skill sets are part of `selectionKey`, so the
        // button has to be checked again.
        emitSelectionChange();
      },
      skillSetOf: ({ id }) => TeamFubenManager.getPartnerProgramIndex(id),
    };
  }

  /** Shows the selected partners in the picture, and whether they are enough. */
  private showSelection(): void {
    const { combatRequire = 0 } = this.row ?? {};
    const members = mercenariesOf([...selectedPartners.values()]);
    const isFull = members.length >= TEAM_SIZE;
    const power = members.reduce((sum, one) => sum + one.power, 0);
    const figures = members.map(figureOf);
    // The array has `TEAM_SIZE` places whatever the number of members. With three members and a
    // size of 5, the last two are `undefined`.
    this.scene.party = Array.from({ length: TEAM_SIZE }, (_, i) => figures[i]);
    this.txtPower.text = MyUtils.formatNum2(combatRequire);
    // Warns about the power once the team is complete. With 1000 required and 800 reached, a full
    // team turns the text to the warning colour, while a partial one keeps the normal colour
    // because more partners can still raise the sum.
    this.txtPower.color = isFull && power < combatRequire ? bad : text;
    this.txtCount.text = `Partners: ${members.length}/${TEAM_SIZE}`;
    this.txtCount.color = isFull ? good : bad;
    // Needs a full team that differs from the registered one in its partners or in their skill
    // sets. `explainRefusal` names these two reasons and has to change along with this condition.
    this.btnSign.active = isFull && this.selectionKey !== this.registered;
    this.list.updateTeam(this.selectedTeamState);
  }

  private explainRefusal(): void {
    // The button is inactive for two reasons only, so with a full team the cause must be the
    // unchanged selection.
    const isFull = selectedPartners.size >= TEAM_SIZE;
    MsgManager.showText(isFull ? 'These five are already registered here' : 'Not Enough Members');
  }

  private signUp(): void {
    const { id: mapId = '' } = this.row ?? {};
    // The button counts a team as full from `TEAM_SIZE` upwards, so a larger selection is stopped
    // here, before the fees are checked.
    if (selectedPartners.size > TEAM_SIZE) MsgManager.showText('Too Many Members');
    else if (!this.fees.canAfford) MsgManager.showText('Insufficient Currency');
    else {
      const partnerIds = Array.from(selectedPartners.keys(), (id) => ({
        strValue: id,
        intValue: TeamFubenManager.getPartnerProgramIndex(id),
      }));
      // The callback asks for the registered teams again, so that the manager's map receives the
      // new team and the next `refresh` for this raid starts from it.
      sendRequest(this.btnSign, MsgId.C2S_1004, { mapId, partnerIds }, () => {
        MsgManager.showText('Registration Success');
        YongbingManager.getInstance().onAskTeams();
        this.close();
      });
    }
  }
}
