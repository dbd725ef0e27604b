import type { MaterialName } from '../../../src/ui/kit/theme.ts';

/** Words in a path, the material of their icons, and the shapes to choose from. */
export type Meaning = readonly [words: string, material: MaterialName, shapes: string];

// biome-ignore format: a table, one row to a line
export const items: readonly Meaning[] = [
  ['sword blade saber weapon', 'steel', 'broadsword relic-blade shard-sword rune-sword two-handed-sword croc-sword'],
  ['dagger knife', 'steel', 'plain-dagger broad-dagger curvy-knife sacrificial-dagger bone-knife'],
  ['axe hatchet', 'steel', 'battle-axe sharp-axe war-axe magic-axe battered-axe'],
  ['hammer mace club', 'steel', 'warhammer flanged-mace thor-hammer spiked-mace flat-hammer'],
  ['staff stave', 'leather', 'wizard-staff crescent-staff winged-scepter bird-scepter'],
  ['wand scepter rod', 'amethyst', 'crystal-wand orb-wand lunar-wand fairy-wand'],
  ['bow crossbow', 'leather', 'pocket-bow high-shot lightning-bow crossbow'],
  ['rifle', 'leather', 'musket blunderbuss'],
  ['arrow quiver', 'steel', 'broadhead-arrow quiver barbed-arrow'],
  ['spear lance halberd polearm', 'steel', 'stone-spear sharp-halberd trident halberd glaive'],
  ['shield', 'steel', 'bordered-shield dragon-shield templar-shield winged-shield griffin-shield viking-shield'],

  ['helmet helm head', 'steel', 'crested-helmet visored-helm brutal-helm barbute elf-helmet spartan-helmet'],
  ['crown tiara', 'gold', 'queen-crown crown jewel-crown imperial-crown tiara'],
  ['hat hood cap', 'cloth', 'pointy-hat hood robin-hood-hat warlock-hood'],
  ['armour armor chestplate plate cuirass', 'steel', 'breastplate chest-armor lamellar leather-armor scale-mail'],
  ['shoulder pauldron', 'steel', 'shoulder-armor pauldrons'],
  ['robe dress clothes coat', 'cloth', 'robe ample-dress kimono'],
  ['cloak cape', 'cloth', 'cape wing-cloak'],
  ['bracer', 'leather', 'bracers'],
  ['glove gauntlet hand', 'leather', 'gauntlet gloves'],
  ['belt girdle', 'leather', 'belt belt-armor black-belt'],
  ['pants trousers legs greave', 'leather', 'armored-pants leg-armor armor-cuisses greaves'],
  ['boot shoe feet', 'leather', 'leather-boot boots metal-boot fur-boot walking-boot'],
  ['ring band', 'gold', 'diamond-ring ring big-diamond-ring skull-signet'],
  ['necklace amulet pendant', 'gold', 'gem-pendant gem-necklace heart-necklace necklace tribal-pendant'],
  ['earring', 'gold', 'earrings crystal-earrings drop-earrings'],

  ['potion elixir flask bottle drink', 'ruby', 'health-potion magic-potion round-potion standing-potion heart-bottle'],
  ['meat food meal', 'ruby', 'meat ham-shank chicken-leg steak'],
  ['dumpling', 'vellum', 'dumpling-bao'],
  ['bread cake', 'leather', 'bread sliced-bread pie-slice cupcake'],
  ['fruit berry', 'ruby', 'shiny-apple strawberry grapes cherry pear raspberry'],
  ['fish', 'sapphire', 'salmon tropical-fish circling-fish flatfish'],
  ['scale', 'sapphire', 'fish-scales'],
  ['bait worm', 'ruby', 'earth-worm'],
  ['herb plant grass', 'leaf', 'herbs-bundle three-leaves fern curled-leaf'],
  ['leaf autumn', 'leaf', 'oak-leaf linden-leaf maple-leaf'],
  ['flower blossom spring', 'cloth', 'rose lotus daisy lotus-flower'],
  ['mushroom', 'ruby', 'mushrooms super-mushroom spotted-mushroom'],
  ['summer', 'gold', 'heraldic-sun sunflower'],
  ['winter', 'sapphire', 'snowflake-1 frozen-orb'],
  ['broom', 'leather', 'broom'],
  ['seed', 'leaf', 'acorn plant-seed sprout'],

  ['ore rock', 'steel', 'ore minerals rock'],
  ['stone rune', 'amethyst', 'rune-stone stone-tablet'],
  ['ingot bar', 'gold', 'gold-bar metal-bar'],
  ['gem jewel', 'mint', 'emerald rupee saphir fire-gem cut-diamond amethyst'],
  ['ruby garnet', 'ruby', 'fire-gem rupee'],
  ['sapphire diamond', 'sapphire', 'cut-diamond saphir'],
  ['crystal shard', 'sapphire', 'crystal-growth floating-crystal crystal-bars'],
  ['dust powder', 'vellum', 'powder'],
  ['wood log timber', 'leather', 'wood-pile log'],
  ['leather hide skin', 'leather', 'animal-hide rolled-cloth'],
  ['cloth silk wool thread', 'cloth', 'rolled-cloth yarn sewing-string'],
  ['feather plume', 'vellum', 'feather two-feathers'],
  ['bone fang tooth claw horn', 'vellum', 'crossed-bones animal-skull ivory-tusks claws horn-internal'],
  ['egg', 'vellum', 'big-egg easter-egg nest-eggs'],
  ['shell pearl', 'vellum', 'scallop oyster-pearl spiral-shell'],

  ['scroll recipe', 'vellum', 'tied-scroll scroll-unfurled scroll-quill'],
  ['book tome manual', 'leather', 'secret-book white-book spell-book'],
  ['letter', 'vellum', 'love-letter envelope'],
  ['ticket pass card coupon', 'vellum', 'ticket papers'],
  ['key', 'gold', 'skeleton-key key'],
  ['box chest crate treasure', 'gold', 'locked-chest open-treasure-chest chest'],
  ['coin money gold', 'gold', 'two-coins crown-coin coins'],
  ['experience', 'gold', 'round-star'],
  ['token badge medal', 'gold', 'star-medal medal ribbon-medal wax-seal'],
  ['bag pouch sack', 'leather', 'knapsack swap-bag powder-bag light-backpack'],
  ['lamp lantern torch candle', 'gold', 'lantern-flame old-lantern torch magic-lamp'],
  ['clock time', 'gold', 'hourglass sands-of-time'],
  ['tool pick pickaxe', 'steel', 'war-pick claw-hammer trowel'],
  ['mount horse pet', 'leather', 'horse-head saddle horseshoe'],
];

/** Icons of skills, talents and buffs. They stand on coloured medallions, so they are made of vellum, steel or gold. */
// biome-ignore format: a table, one row to a line
export const skills: readonly Meaning[] = [
  ['fire flame burn ember', 'gold', 'flame fire-dash flame-spin fire-ring'],
  ['fireball meteor comet', 'gold', 'burning-meteor comet-spark'],
  ['ice frost freeze cold snow', 'vellum', 'frozen-orb snowflake-1 ice-spear'],
  ['lightning thunder bolt storm', 'gold', 'lightning-helix focused-lightning heavy-lightning'],
  ['wind whirlwind tornado', 'vellum', 'whirlwind wind-slap wind-hole'],
  ['water wave', 'vellum', 'big-wave wave-crest'],
  ['earth quake stomp', 'vellum', 'earth-crack groundbreaker'],
  ['slash cut strike attack combo', 'steel', 'serrated-slash saber-slash crossed-slashes quick-slash'],
  ['sword blade', 'steel', 'winged-sword spinning-sword piercing-sword sword-array'],
  ['thrust stab backstab', 'steel', 'spiral-thrust diving-dagger sacrificial-dagger'],
  ['shield guard block defend armour armor', 'steel', 'shield-reflect vibrating-shield healing-shield'],
  ['heal healing cure life', 'gold', 'heart-plus heart-wings health-increase'],
  ['holy bless light sun prayer', 'gold', 'sunbeams angel-wings ankh winged-sword'],
  ['star magic arcane spell', 'vellum', 'star-swirl sparkles magic-swirl polar-star'],
  ['shadow dark curse death', 'vellum', 'shadow-grasp death-skull two-shadows'],
  ['poison venom', 'vellum', 'poison-bottle dripping-blade snake-bite'],
  ['run sprint dash speed haste', 'vellum', 'wingfoot sprint run'],
  ['charge rage fury roar', 'steel', 'charging-bull enrage wolf-howl'],
  ['arrow shot shoot volley', 'steel', 'arrow-cluster target-arrows arrow-flights'],
  ['trap', 'steel', 'wolf-trap'],
  ['nature vine root thorn', 'vellum', 'vine-leaf tree-roots holy-oak'],
  ['summon call pet beast', 'vellum', 'wolf-howl hawk-emblem bear-head'],
  ['teleport portal blink', 'vellum', 'vortex swirl-ring'],
  ['banner aura rally', 'gold', 'rally-the-troops beams-aura'],
];

/** Words for the material of a thing. They choose the shape only if the name has no other word. */
export const elements: readonly (readonly [material: MaterialName, words: string])[] = [
  ['ember', 'fire flame ember burning lava orange'],
  ['sapphire', 'ice frost frozen water sea sky mana blue'],
  ['gold', 'gold golden sun holy light royal yellow'],
  ['amethyst', 'shadow dark arcane magic void violet purple'],
  ['ruby', 'blood health life rage red'],
  ['leaf', 'leaf nature poison forest green'],
  ['mint', 'wind air spirit jade teal'],
  ['steel', 'moon silver iron steel storm'],
  ['leather', 'wood wooden leather brown'],
  ['vellum', 'bone paper ivory white'],
];

/** Words that say nothing about the content of a picture. */
export const ignoredWords =
  `a of the and icon iconname img image pic picture bg ui btn item itemicon skill skillicon talent talenticon buff
  bufficon big small new old lv level type`.split(/\s+/);

/** Icons that a coat of arms can show. */
export const charges =
  `unicorn fleur-de-lys lion griffin-symbol eagle-emblem stag-head crown oak-leaf heraldic-sun moon rose anchor
  dragon-head wolf-head bear-head owl holy-oak guarded-tower crossed-swords polar-star sea-serpent lyre flame lotus
  trefoil-lily wyvern spiked-dragon-head swan acorn scallop hawk-emblem crossed-axes`.split(/\s+/);
