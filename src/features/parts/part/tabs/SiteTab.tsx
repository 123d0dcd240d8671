import { f0 } from '@/core/figures';
import { pc, t } from '@/core/texts';
import { Panel } from '@/shell/kit/Panel';
import { inOrder, NotesPanel } from '../composer/NotesPanel';
import { usePart } from '../view';

export function SiteTab() {
  const { D } = usePart();
  const { site } = D.prog;
  const notes = D.comments.filter(({ area }) => area === 'site');
  const reports = D.reports.filter(({ kind }) => kind !== 'defect');
  return (
    <>
      <Panel
        title={t('Şantiye adımları')}
        lead={site == null ? '' : t('Bölüm tamamlanma: {pct}', { pct: pc(f0(site)) })}
      />
      <Panel title={t('Sevkiyat')} />
      <NotesPanel
        at="site"
        area="site"
        title={t('Şantiye notları ve fotoğrafları')}
        lead={t('Şantiyenin notları ve mobil uygulamadan gelenler.')}
        notes={inOrder([...notes, ...reports])}
      />
      <Panel title={t('Şantiyede kim ne zaman çalıştı')} />
    </>
  );
}
