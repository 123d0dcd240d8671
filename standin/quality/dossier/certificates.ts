import type { Facts } from './facts';

/** As an order names it: plates by their thickness. */
const orderedAs = (profile: string) => profile.replace(/^BL (\d+)x.*/, 'Blech $1 mm');

/** The products that the steel is made of, each with the heat that came with its delivery, if any did. */
export function certificates({ positions, deliveries }: Facts) {
  const products = new Map(positions.map(({ profile, material }) => [`${profile} ${material}`, { profile, material }]));
  const named = [...products.values()].flatMap(({ profile, material }) => {
    if (!profile) return [];
    const proof = deliveries.find(({ title, heat_no }) => heat_no && title.startsWith(orderedAs(profile)));
    return { profile, material: material ?? '', heat: proof?.heat_no ?? '', delivery: proof?.id };
  });
  return named.sort((a, b) => a.profile.localeCompare(b.profile, 'de', { numeric: true }));
}
