import { DownLoadManager } from '../../core/content/down-load-manager';
import { soonWanted } from '../../core/content/soon-wanted';
import { type Picture, TextureCache } from '../../core/content/texture-cache';
import { type Hold, texts } from '../../engine/pictures/assets';
import { cut } from '../../engine/pictures/cutting';
import { sketchTexture } from '../../engine/pictures/grey';
import { Sprite } from '../../engine/pictures/sprite';
import type { Sheet, SheetPicture } from './sheet';

const FILES = { sheet: 'town/houses.json', page: 'town/houses.png', ground: 'town/ground.jpg' } as const;
soonWanted.add('town', () => Object.values(FILES).map(DownLoadManager.getRemoteUrl));

/** All that stands or moves in the town. It is one picture for the graphics card. */
export class TownPictures {
  private readonly cuts = new Map<string, Picture>();

  constructor(
    readonly sheet: Sheet,
    private readonly page: Picture,
  ) {}

  about(name: string): SheetPicture {
    return this.sheet.pictures[name]!;
  }

  get(name: string): Picture {
    return this.cutFrom(this.page, name, name);
  }

  /** What nobody may enter yet is only drawn in lines. */
  getSketch(name: string): Picture {
    return this.cutFrom(sketchTexture(this.page), name, `sketch ${name}`);
  }

  /** Placed by its foot. */
  sprite(name: string): Sprite {
    return new Sprite(this.get(name));
  }

  private cutFrom(page: Picture, name: string, key: string): Picture {
    const { frame, foot } = this.about(name);
    const picture = this.cuts.get(key) ?? cut(page, this.sheet.scale, frame, foot);
    this.cuts.set(key, picture);
    return picture;
  }
}

/** Fetches the ground and all that stands on it. Whoever asks gives the holds back. */
export function loadTown(ready: (pictures: TownPictures, ground: Picture) => void): readonly Hold[] {
  let sheet: Sheet | undefined;
  let page: Picture | undefined;
  let ground: Picture | undefined;
  const look = () => {
    if (sheet && page && ground) ready(new TownPictures(sheet, page), ground);
  };
  const cache = TextureCache.getInstance();
  return [
    texts.load(DownLoadManager.getRemoteUrl(FILES.sheet), (text) => {
      sheet = JSON.parse(text) as Sheet;
      look();
    }),
    cache.loadRemoteTexture(FILES.page, (_, picture) => {
      page = picture;
      look();
    }),
    cache.loadRemoteTexture(FILES.ground, (_, picture) => {
      ground = picture;
      look();
    }),
  ];
}
