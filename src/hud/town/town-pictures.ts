import { DownLoadManager } from '../../core/content/down-load-manager';
import { soonWanted } from '../../core/content/soon-wanted';
import { type Picture, TextureCache } from '../../core/content/texture-cache';
import { type Hold, texts } from '../../engine/pictures/assets';
import { cut, sharpen } from '../../engine/pictures/cutting';
import { sketchTexture } from '../../engine/pictures/grey';
import { Rank } from '../../engine/pictures/line';
import { Sprite } from '../../engine/pictures/sprite';
import { TOWN } from './houses';
import type { Sheet, SheetPicture } from './sheet';

const FILES = { sheet: 'town/houses.json', page: 'town/houses.png', ground: 'town/ground.jpg' } as const;
/** The same pictures in small: enough to find a house by. */
const SMALL = { page: 'town/houses_m.png', ground: 'town/ground_m.jpg' } as const;
const SMALLER = 4;
/** Milliseconds in which the others come if the browser has kept them. */
const GLANCE = 300;
soonWanted.add('town', () => Object.values(FILES).map(DownLoadManager.getRemoteUrl));

interface Pages {
  /** All that stands or moves in the town. It is one picture for the graphics card. */
  page: Picture;
  ground: Picture;
  isSmall: boolean;
}

/** What the town is made of, small at first when the line is slow. */
export class TownPictures {
  readonly ground: Sprite;
  private readonly cuts = new Map<string, Picture>();

  constructor(
    readonly sheet: Sheet,
    private pages: Pages,
  ) {
    this.ground = new Sprite(pages.ground);
    this.ground.setSize(TOWN);
  }

  get isSmall(): boolean {
    return this.pages.isSmall;
  }

  about(name: string): SheetPicture {
    return this.sheet.pictures[name]!;
  }

  get(name: string): Picture {
    return this.cutFrom(this.pages.page, name, name);
  }

  /** What nobody may enter yet is only drawn in lines. */
  getSketch(name: string): Picture {
    return this.cutFrom(sketchTexture(this.pages.page), name, `${SKETCH}${name}`);
  }

  /** Placed by its foot. */
  sprite(name: string): Sprite {
    return new Sprite(this.get(name));
  }

  /** Whatever shows them stays as it is. */
  sharpen(pages: Pages): void {
    this.pages = pages;
    this.ground.texture = pages.ground;
    this.ground.setSize(TOWN);
    for (const [key, picture] of this.cuts) {
      sharpen(picture, key.startsWith(SKETCH) ? sketchTexture(pages.page) : pages.page, this.sheet.scale);
    }
  }

  private cutFrom(page: Picture, name: string, key: string): Picture {
    const { frame, foot } = this.about(name);
    const smaller = this.isSmall ? SMALLER : 1;
    const picture = this.cuts.get(key) ?? cut(page, this.sheet.scale, frame, foot, smaller);
    this.cuts.set(key, picture);
    return picture;
  }
}

const SKETCH = 'sketch ';

/** Fetches the ground and all that stands on it. `sharpened` runs when small pictures have been replaced. */
export function loadTown(ready: (pictures: TownPictures) => void, sharpened = () => {}): readonly Hold[] {
  const holds: Hold[] = [];
  let sheet: Sheet | undefined;
  let pictures: TownPictures | undefined;
  const small: Partial<Pages> = {};
  const sharp: Partial<Pages> = {};
  const look = () => {
    const pages = [sharp, small].find(({ page, ground }) => page && ground) as Pages | undefined;
    if (!sheet || !pages) return;
    if (!pictures) {
      pictures = new TownPictures(sheet, { ...pages, isSmall: pages === small });
      ready(pictures);
    } else if (pages === sharp && pictures.isSmall) {
      pictures.sharpen({ ...pages, isSmall: false });
      sharpened();
    }
  };
  const cache = TextureCache.getInstance();
  const load = (files: Readonly<Record<'page' | 'ground', string>>, pages: Partial<Pages>, rank: Rank) => {
    for (const what of ['page', 'ground'] as const) {
      const take = (_: string, picture: Picture) => {
        pages[what] = picture;
        look();
      };
      holds.push(cache.loadRemoteTexture(files[what], take, { rank }));
    }
  };
  const read = (text: string) => {
    sheet = JSON.parse(text) as Sheet;
    look();
  };
  holds.push(texts.load(DownLoadManager.getRemoteUrl(FILES.sheet), read, undefined, { rank: Rank.ground }));
  load(FILES, sharp, Rank.page);
  const timer = setTimeout(() => pictures || load(SMALL, small, Rank.ground), GLANCE);
  holds.push({ release: () => clearTimeout(timer) });
  return holds;
}
