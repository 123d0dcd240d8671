import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { FilterBar } from '@/kit/FilterBar';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { openHref } from '@/shell/links/openHref';
import { causeName } from '../model/names';
import { NCR_CATEGORIES, NCR_CAUSES, NCR_ORIGINS } from '../model/tables';
import type { NcrFilter, NcrListReply } from '../records';
import type { RegisterFigures } from './figures';

type Props = {
  pid: number;
  list: NcrListReply;
  filter: NcrFilter;
  categories: RegisterFigures['categories'];
  onFilter(change: Partial<NcrFilter>): void;
  onReport(): unknown;
};

export function Filters({ pid, list, filter, categories, onFilter, onReport }: Props) {
  const { items, projects, can_dossier } = list;
  const { part } = filter;
  const partLabel = () =>
    items.find(({ unit_kind, unit_id }) => `${unit_kind}:${unit_id}` === part)?.label || part.replace(/^.*?:/, '');
  return (
    <>
      <FilterBar
        style={{ marginBottom: 0 }}
        search={filter.q}
        onSearch={q => onFilter({ q })}
        placeholder={wt('ncr.search')}
        selects={[
          {
            label: wt('ncr.col.source'),
            value: filter.src,
            onChange: src => onFilter({ src }),
            options: [
              ['', wt('ncr.f.src_all')],
              ...NCR_ORIGINS.map(origin => [origin, wt(`ncr.src.${origin}`)] as const),
            ],
          },
          {
            label: wt('ncr.root_cause'),
            value: filter.rc,
            onChange: rc => onFilter({ rc }),
            options: [
              ['', wt('ncr.f.rc_all')],
              ...NCR_CAUSES.map(cause => [cause, causeName(cause)] as const),
              ['-', wt('ncr.rc.none')],
            ],
          },
          ...(!pid && projects.length > 1
            ? [
                {
                  label: wt('ncr.col.project'),
                  value: filter.proj,
                  onChange: (proj: string) => onFilter({ proj }),
                  options: [
                    ['', wt('ncr.f.proj_all')] as const,
                    ...projects.map(({ id, number, name }) => [String(id), dotted(number, name)] as const),
                  ],
                },
              ]
            : []),
        ]}
        chipsLabel={wt('ncr.f_cause_s')}
        chipValue={filter.cat}
        onChip={cat => onFilter({ cat })}
        chips={['', ...NCR_CATEGORIES].map(category => [
          category,
          category ? `${wt(`ncr.cat_${category}`)} ${categories.get(category) ?? 0}` : wt('ncr.p_all'),
        ])}
      />
      <Row>
        <PdfButton sm onPress={onReport} />
        {!!pid && can_dossier && (
          <Button
            sm
            icon="clip"
            title={wt('in.qx_dossier')}
            onPress={() => openHref(`/qual_dossier.php?pid=${pid}`, wt('in.qx_dossier'))}
          />
        )}
      </Row>
      {!!part && (
        <Row>
          <Tag text={wt('ncr.part_filter', { p: partLabel() })} style={{ alignSelf: 'center' }} />
          <Button sm icon="x" a11y={wt('ncr.part_clear')} onPress={() => onFilter({ part: '' })} />
        </Row>
      )}
    </>
  );
}
