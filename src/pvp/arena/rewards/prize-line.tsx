import { restOf } from '../../../core/time/periods';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { look } from '../../../net/look';
import { MsgId } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Icon, SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { bandName } from '../../prizes/rank-prizes';
import type { Arena } from '../arenas';
import { SERVERS, weekBands, weekTabOf } from './tables';

/** What the week brings to whoever stays where he is, and the way to what others get. */
export class PrizeLine extends Row {
  private readonly places = make(Label, { look: 'heavy' });
  private readonly left = make(TimerComp, { look: 'caption', color: textColor.vellum.muted });
  private readonly gifts = make(GiftCells, { size: 64, gap: 6 });
  private servers = 0;
  private ownRank = 0;

  constructor(private readonly arena: Arena) {
    super();
    this.name = 'btnPrizes';
    this.skin = 'row';
    this.gap = 14;
    this.style = { height: 88, paddingHorizontal: 18, paddingBottom: 4 };
    this.onTap = () => LayerManager.showDlgById(DialogName.ArenaRankRewardDlg, weekTabOf(arena));
  }

  view = () => [
    <Icon icon="trophies" size={52} />,
    <Column gap={4} style={{ flexGrow: 1 }}>
      {[this.places, this.left]}
    </Column>,
    this.gifts,
    <SkinPicture skin="arrow" />,
  ];

  onLoad(): void {
    this.left.init('Ends in {0}', '', TimeDisplay.DISPLAY_SPECIAL_1);
    this.left.startRounds(() => restOf('week'));
    if (this.arena.team === 1) return;
    look(this, MsgId.C2S_1194, { it: SERVERS }, ({ serverIds }) => {
      this.servers = serverIds?.strs.length ?? 0;
      this.draw();
    });
  }

  /** Without one he reads what the last ones get. */
  set rank(rank: number) {
    this.ownRank = rank;
    this.draw();
  }

  private draw(): void {
    const bands = weekBands(this.arena, this.servers);
    const band = bands.find(({ rank: [from, to] }) => from <= this.ownRank && this.ownRank <= to) ?? bands.at(-1);
    this.visible = !!band;
    if (!band) return;
    this.places.text = `Rank ${bandName(band)}`;
    this.gifts.items = band.rewards;
  }
}
