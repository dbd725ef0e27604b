/*
 * Draws one faction's races as a row of cells the player can tap. The cells and their frames are
 * built once; `show` replaces the race list and refills the cells by position. A tap looks up its
 * race in that same list at the moment of tapping, so it reports the race on display. What a tap
 * then does is left to the owner, through `onChoose`.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Row } from '../../ui/kit/box';
import { ShelfCell } from '../../ui/kit/showcase/shelf-cell';
import type { QualityId } from '../../ui/kit/theme';
import { raceStateOf, racesOf } from './race-choice';

const CELL_COUNT = 6;
const shelfStates = { own: 'worn', free: 'owned', closed: 'locked' } as const;

/** Quality whose colour the sky behind each race has, in the order of the race ids. */
const skyQualities: readonly QualityId[] = [1, 3, 5, 2, 6, 2, 5];
/**
 * Race ids start at 1: race 3 reads index 2 and gets quality 5. An id without an entry gets
 * quality 1.
 */
export const skyQualityOf = (race: number): QualityId => skyQualities[race - 1] ?? 1;

const portraitUrl = (race: number): string => {
  const model = ConfigManager.getPlayerSpineRes(race, GlobalData.playerData.vocation) ?? '';
  return DownLoadManager.getRemoteUrl(DownLoadUtils.getPortraitUrl(model));
};

/** Row with the races of a faction, each with a portrait of the player's class. */
export class RaceCells extends Row {
  onChoose?: (race: number) => void;
  private races: readonly number[] = [];
  private readonly cells = Array.from({ length: CELL_COUNT }, () => new ShelfCell());
  /**
   * An unused position has no race in the list, so a tap there does nothing.
   */
  private readonly frames = this.cells.map((cell, i) =>
    make(Box, { onTap: () => this.races[i] && this.onChoose?.(this.races[i]), children: cell }),
  );

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { height: 126, justifyContent: 'space-evenly', paddingHorizontal: 12 };
    this.append(this.frames);
  }

  /**
   * Pass 0 as `chosen` to select no cell. With four races, cells five and six are hidden and
   * emptied.
   */
  show(faction: number, chosen: number): void {
    this.races = racesOf(faction);
    for (const [i, cell] of this.cells.entries()) {
      const race = this.races[i];
      this.frames[i]!.visible = !!race;
      cell.name = race ? `race${race}` : '';
      cell.dataSource = race
        ? { quality: skyQualityOf(race), state: shelfStates[raceStateOf(race)], picture: portraitUrl(race) }
        : undefined;
      cell.selected = !!race && race === chosen;
    }
  }
}
