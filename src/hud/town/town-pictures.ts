import { DownLoadManager } from '../../core/content/down-load-manager';
import { soonWanted } from '../../core/content/soon-wanted';
import { type Picture, TextureCache } from '../../core/content/texture-cache';
import { type AssetHold, textFiles } from '../../engine/pictures/assets';
import { cutTexture, sharpenTexture } from '../../engine/pictures/cutting';
import { DownloadRank } from '../../engine/pictures/download-queue';
import { sketchTexture } from '../../engine/pictures/grey';
import { Sprite } from '../../engine/pictures/sprite';
import { TOWN_SIZE } from './houses';
import type { PictureInfo, TownSheet } from './sheet';

const TOWN_FILE_PATHS = { sheet: 'town/houses.json', page: 'town/houses.png', ground: 'town/ground.jpg' } as const;
/** Small versions of the pictures, which are enough to find a house. They are shown first on slow connections. */
const SMALL_TOWN_FILE_PATHS = { page: 'town/houses_m.png', ground: 'town/ground_m.jpg' } as const;
const SMALL_PICTURE_FACTOR = 4;
/** Milliseconds to wait for the large pictures, which arrive by then if the browser has cached them. */
const CACHE_WAIT_MS = 300;
soonWanted.add('town', () => Object.values(TOWN_FILE_PATHS).map(DownLoadManager.getRemoteUrl));

interface TownTextures {
  /** Everything that stands or moves in the town, as one texture for the graphics card. */
  page: Picture;
  ground: Picture;
  isSmall: boolean;
}

/** Pictures of the town. On a slow connection, small versions are shown first. */
export class TownPictures {
  readonly ground: Sprite;
  private readonly cuts = new Map<string, Picture>();

  constructor(
    readonly sheet: TownSheet,
    private pages: TownTextures,
  ) {
    this.ground = new Sprite(pages.ground);
    this.ground.setSize(TOWN_SIZE);
  }

  get isSmall(): boolean {
    return this.pages.isSmall;
  }

  pictureInfo(name: string): PictureInfo {
    return this.sheet.pictures[name]!;
  }

  getPicture(name: string): Picture {
    return this.cropTexture(this.pages.page, name, name);
  }

  /** Returns the sketch of a house that is still locked. */
  getSketch(name: string): Picture {
    return this.cropTexture(sketchTexture(this.pages.page), name, `${SKETCH_PREFIX}${name}`);
  }

  /** Creates a sprite whose position is its foot on the ground. */
  makeSprite(name: string): Sprite {
    return new Sprite(this.getPicture(name));
  }

  /** Replaces small pictures by large ones. Sprites that show them stay as they are. */
  replaceTextures(pages: TownTextures): void {
    this.pages = pages;
    this.ground.texture = pages.ground;
    this.ground.setSize(TOWN_SIZE);
    for (const [key, picture] of this.cuts) {
      sharpenTexture(picture, key.startsWith(SKETCH_PREFIX) ? sketchTexture(pages.page) : pages.page, this.sheet.scale);
    }
  }

  private cropTexture(page: Picture, name: string, key: string): Picture {
    const { frame, foot } = this.pictureInfo(name);
    const smaller = this.isSmall ? SMALL_PICTURE_FACTOR : 1;
    const picture = this.cuts.get(key) ?? cutTexture(page, this.sheet.scale, frame, foot, smaller);
    this.cuts.set(key, picture);
    return picture;
  }
}

const SKETCH_PREFIX = 'sketch ';

/** Loads the ground and everything that stands on it. `sharpened` runs when small pictures have been replaced. */
export function loadTown(ready: (pictures: TownPictures) => void, sharpened = () => {}): readonly AssetHold[] {
  const holds: AssetHold[] = [];
  let sheet: TownSheet | undefined;
  let pictures: TownPictures | undefined;
  const small: Partial<TownTextures> = {};
  const sharp: Partial<TownTextures> = {};
  const look = () => {
    const pages = [sharp, small].find(({ page, ground }) => page && ground) as TownTextures | undefined;
    if (!sheet || !pages) return;
    if (!pictures) {
      pictures = new TownPictures(sheet, { ...pages, isSmall: pages === small });
      ready(pictures);
    } else if (pages === sharp && pictures.isSmall) {
      pictures.replaceTextures({ ...pages, isSmall: false });
      sharpened();
    }
  };
  const cache = TextureCache.getInstance();
  const load = (
    files: Readonly<Record<'page' | 'ground', string>>,
    pages: Partial<TownTextures>,
    rank: DownloadRank,
  ) => {
    for (const what of ['page', 'ground'] as const) {
      const take = (_: string, picture: Picture) => {
        pages[what] = picture;
        look();
      };
      holds.push(cache.loadRemoteTexture(files[what], take, { rank }));
    }
  };
  const read = (text: string) => {
    sheet = JSON.parse(text) as TownSheet;
    look();
  };
  holds.push(
    textFiles.load(DownLoadManager.getRemoteUrl(TOWN_FILE_PATHS.sheet), read, undefined, { rank: DownloadRank.ground }),
  );
  load(TOWN_FILE_PATHS, sharp, DownloadRank.page);
  const timer = setTimeout(() => pictures || load(SMALL_TOWN_FILE_PATHS, small, DownloadRank.ground), CACHE_WAIT_MS);
  holds.push({ release: () => clearTimeout(timer) });
  return holds;
}
