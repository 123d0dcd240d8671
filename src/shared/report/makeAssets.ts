import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

// npx tsx src/shared/report/makeAssets.ts
// Writes the fonts and the logo that every document carries inside it. To be run again when one of them changes.

const FAMILIES = [
  { family: 'Barlow', name: 'barlow', weights: [400, 500, 600, 700] },
  { family: 'Barlow Semi Condensed', name: 'barlow-semi-condensed', weights: [500, 600, 700] },
];

const base64 = (file: string) => readFileSync(file).toString('base64');

const written = '// Written by makeAssets.ts';

writeFileSync(
  join(__dirname, 'logo.ts'),
  `${written} from assets/logo.png.
export const reportLogo =
  'data:image/png;base64,${base64('assets/logo.png')}';
`,
);

const faces = FAMILIES.flatMap(({ family, name, weights }) =>
  weights.flatMap(weight =>
    ['latin-ext', 'latin'].map(subset => {
      const file = require.resolve(`@fontsource/${name}/files/${name}-${subset}-${weight}-normal.woff2`);
      return `  {
    family: '${family}',
    weight: ${weight},
    subset: '${subset}',
    woff2:
      '${base64(file)}',
  },`;
    }),
  ),
);

writeFileSync(
  join(__dirname, 'fonts.ts'),
  `${written} from the packages @fontsource/barlow and @fontsource/barlow-semi-condensed (licence: OFL-1.1).
export const FONTS = [
${faces.join('\n')}
] as const;
`,
);
