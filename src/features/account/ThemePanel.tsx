import { useState } from 'react';
import { serverText, wt } from '@/core/server/webDict';
import { Panel } from '@/kit/Panel';
import { saveThemeServer, ThemeOptions } from '@/shell/entry/ThemeOptions';
import { setTheme, type Theme, themeChoice } from '@/ui/theme';

/** The app's colours. Where they change, it starts anew. */
export function ThemePanel() {
  const [busy, setBusy] = useState<Theme | ''>('');
  const chosen = busy || themeChoice() || 'auto';

  async function pick(theme: Theme) {
    if (theme === chosen) return;
    setBusy(theme);
    await setTheme(theme, saveThemeServer());
    setBusy('');
  }

  return (
    <Panel title={serverText('th.title', 'Görünüm')} lead={wt('acc.theme_hint')}>
      <ThemeOptions value={chosen} busy={busy} onPick={pick} />
    </Panel>
  );
}
