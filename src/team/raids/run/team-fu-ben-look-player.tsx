import { GameUtils } from '../../../core/game-utils';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { MsgId } from '../../../net/message-proto';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Foot, Popup } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { addScrollMarks } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { VocationSign } from '../../../ui/kit/vocation-sign';
import { personOf } from '../../../ui/model/person-of';
import { type Raider, type Roster, rosterOf, type Squad } from './squads';
import '../../../dungeon/room-dialogs/icons';
import './icons';
import './skins';

const PORTRAIT_SIZE = 78;
const MAX_LIST_HEIGHT = 800;
/** Values of `dis`: the player is far from the others, or has left the raid. */
const [DIS_FAR, DIS_LEFT] = [1, 2];
const CLASS_SIGN_STYLE = { position: 'absolute', right: -8, bottom: -4, width: 30, height: 30 } as const;
const { muted, text, bad } = textColor.vellum;

const RaiderView = ({ raider, isLeader }: { raider: Raider; isLeader: boolean }) => {
  const { id, name, lv, vocation, dis, death } = raider;
  const isDead = death === 1;
  const head = make(Head, { size: PORTRAIT_SIZE, away: isDead || dis > 0 });
  head.show(personOf({ ...raider, race: 0 }));
  return (
    <Column align="center" gap={5} style={{ width: 116 }}>
      <Box>
        {head}
        {isLeader && (
          <Icon name="fb_dui" icon="leader" size={38} style={{ position: 'absolute', left: -12, top: -10 }} />
        )}
        <VocationSign vocation={vocation} style={CLASS_SIGN_STYLE} />
        {isDead && <Icon name="dead" icon="fallen" size={44} style={{ position: 'absolute', left: 17, top: 17 }} />}
      </Box>
      <Label
        look={id === GlobalData.selfId ? 'chip' : 'small'}
        color={isDead ? bad : text}
        text={GameUtils.getRealName(name)}
        fit
        style={{ maxWidth: 112 }}
      />
      <Label
        look="small"
        color={muted}
        text={dis === DIS_LEFT ? 'left' : `Lv.${lv}${dis === DIS_FAR ? ' · far' : ''}`}
      />
    </Column>
  );
};

const SquadCard = ({ squad, leaderId }: { squad: Squad; leaderId: string }) => (
  <Column
    skin={squad.isOwn ? 'raidTeamOwn' : 'raidTeam'}
    gap={16}
    style={{ paddingHorizontal: 14, paddingTop: 12, paddingBottom: 18 }}
  >
    <Row gap={10}>
      <Label look="heavy" text={squad.isSupport ? 'Support Team' : `Team ${squad.duiwuIndex}`} />
      {squad.isOwn && <Label look="small" color={muted} text="Your team" />}
    </Row>
    <Row gap={8}>
      {squad.members.map((raider) => (
        <RaiderView raider={raider} isLeader={raider.id === leaderId} />
      ))}
    </Row>
  </Column>
);

/** Dialog with all players in the raid, the player's own team first. */
export class TeamFuBenLookPlayer extends BaseDialog<Roster> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly squads = make(Column, { gap: 10 });
  private shown = '';

  view = () => {
    const list = make(ScrollView, {
      style: { maxHeight: MAX_LIST_HEIGHT, margin: -10 },
      contentStyle: { padding: 10 },
      children: this.squads,
    });
    addScrollMarks(list, 'page');
    return (
      <Popup
        title="Raid Info"
        onClose={this.onClickCloseBtn}
        style={{ width: 706 }}
        pageStyle={{ padding: 22, paddingBottom: 6, alignItems: 'stretch', gap: 0 }}
      >
        {list}
        <Foot>
          <Button name="btnConfirm" text="Confirm" grow={1} onTap={this.onClickCloseBtn} />
        </Foot>
      </Popup>
    );
  };

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_330, (teams) => this.refresh(rosterOf(teams, GlobalData.selfId)));
  }

  /** Redraws the list only if something visible has changed. */
  override refresh(roster?: Roster): void {
    const shown = JSON.stringify(roster);
    if (!roster || shown === this.shown) return;
    this.shown = shown;
    const { leaderId, squads } = roster;
    const isThere = ({ members }: Squad) => members.length > 0;
    this.squads.replaceChildren(squads.filter(isThere).map((squad) => <SquadCard squad={squad} leaderId={leaderId} />));
  }
}
