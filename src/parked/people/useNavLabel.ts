import { useMenu } from '@/shell/nav/menus';

/** What the project's menu calls the page with this key; empty when it isn't there. */
export function useNavLabel(pid: number | null | undefined, key: string): string {
  const { menu } = useMenu(pid);
  const rows = menu?.entries.flatMap(entry => entry.items ?? [entry]);
  return rows?.find(({ k }) => k === key)?.label ?? '';
}
