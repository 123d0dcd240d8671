import { SECTIONS } from '@/features/library/sections';
import { sizeOf } from './profiles';

test.each(['IPE', 'HEA', 'HEB', 'HEM', 'UPN', 'L_EQ', 'L_UNEQ', 'SHS', 'RHS', 'CHS', 'FLAT', 'SQ', 'RD'])('%s', key => {
  const sizes = SECTIONS.find(family => family.key === key)?.sizes ?? [];
  const differing = sizes.flatMap(({ name, kg }) => {
    // The app knows the lighter and heavier rows of a height too.
    if (/ [AO] /.test(name)) return [];
    const own = sizeOf(key === 'SQ' ? `VK ${name.split('×')[0]}` : name);
    return own?.name === name && Math.abs(own.kg - kg) <= 0.02 * kg
      ? []
      : `${name}: ${kg}, server ${own?.name} ${own?.kg}`;
  });
  expect(sizes.length).toBeGreaterThan(5);
  expect(differing).toEqual([]);
});
