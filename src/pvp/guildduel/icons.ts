/*
 * Adds two icons and a table of picture names to the shared registries when it is imported; it
 * exports nothing.
 */
import '../../combat/numbers/icons';
import '../../dungeon/room-dialogs/icons';
import '../../social/guild/hall/icons';
import '../../team/raids/run/icons';
import '../fights/icons';
import { pictureNames } from '../../ui/kit/frames';
import { addIcons } from '../../ui/kit/icon-names';

const guildDuelIcons = addIcons({
  /** Remaining life of an opponent in the guild duel. */
  life: ['hearts', 'ruby'],
  vaultKey: ['key', 'gold'],
});

/**
 * Derived from the object above, so an icon added there also reaches the shared `Icons` interface,
 * without a second list of names.
 */
type GuildDuelIcons = typeof guildDuelIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends GuildDuelIcons {}
}

/**
 * Names may share a picture: `guildPK_job1` and `chengzhen_gonghui_icon_02` both give `leader`.
 */
const duelPictures = {
  guildPK_type01: 'honour',
  guildPK_type02: 'fallen',
  guildPK_type03: 'befriend',
  guildPK_job1: 'leader',
  guildPK_job2: 'arena',
  guildPK_job3: 'blocked',
  gonghui_icon_17: 'done',
  gonghui_icon_18: 'refused',
  chengzhen_gonghui_icon_01: 'officer',
  chengzhen_gonghui_icon_02: 'leader',
} as const;
for (const [name, picture] of Object.entries(duelPictures)) pictureNames.add(name, picture);
