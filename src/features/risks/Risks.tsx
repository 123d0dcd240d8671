import { useEffect, useState } from 'react';
import { usePageHost } from '@/core/data/host';
import { useData } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { useWebDict, wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { FilterBar } from '@/kit/FilterBar';
import { Panel } from '@/kit/Panel';
import { SegTabs } from '@/kit/SegTabs';
import { WT } from '@/kit/tables';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { useHere } from '@/shell/nav/route';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { TrText } from '@/ui/TrText';
import { AcceptSheet } from './AcceptSheet';
import { EditSheet } from './EditSheet';
import { MeetSheet } from './MeetSheet';
import { RiskRow } from './RiskRow';
import { type Risk, type RiskRegister, type RiskSuggestion, readRegister } from './records';
import { categoryText, FILTERS, found, RISK_CATEGORIES, type RiskFilter } from './rules';
import { Suggestions } from './Suggestions';
import { TemplateSheet } from './TemplateSheet';

type Open =
  | { sheet: 'edit'; risk?: Risk; item?: RiskRegister['from_item'] }
  | { sheet: 'accept'; suggestion: RiskSuggestion }
  | { sheet: 'meet'; risk: Risk }
  | { sheet: 'templates' };

/** What may go wrong in a project, and what is being done about it. */
export default function Risks() {
  const { pid, params } = useHere();
  const dict = useWebDict('risk.', 'common.');
  const ask = (query = '') => api<RiskRegister>(`/api/risks.php?a=get&pid=${pid}${query}`).then(readRegister);
  const item = params.from_item ? `&from_item=${encodeURIComponent(params.from_item)}` : '';
  const query = useData(() => ask(item), [pid], { focus: true, offline: `risks|${pid}` });
  const [filter, setFilter] = useState<RiskFilter>('open');
  const [category, setCategory] = useState('*');
  const [typed, type] = useState('');
  const [open, show, close] = usePageSheet<Open>(`risks ${pid}`);
  const [news, tell] = useNews();
  const isOpened = useLinkRef(false);
  const register = dict.ready ? query.data : null;

  // What a link asks for opens once, not at every return, nor over what the shell has opened again.
  useEffect(() => {
    if (!register || isOpened.current) return;
    isOpened.current = true;
    if (open) return;
    const risk = register.rows.find(({ id }) => id === Number(params.open));
    if (risk) show({ sheet: 'edit', risk });
    else if (register.from_item && register.can) show({ sheet: 'edit', item: register.from_item });
    else if (params.tpl && register.can) show({ sheet: 'templates' });
  }, [register]);

  const page = usePageHost(query, {
    tell,
    take: 'reply',
    async post(action, body) {
      const reply = readRegister(await api(`/api/risks.php?a=${action}&pid=${pid}`, body));
      if (reply.turned_red) say(wt('risk.red_toast'));
      return reply;
    },
  });

  const host = register && page && { ...page, pid };

  const closeRisk = async (risk: Risk) =>
    host &&
    decide({
      shown: host.data,
      look: host.look,
      find: ({ rows }) => rows.find(({ id }) => id === risk.id),
      wanted: { status: 'closed' },
      send: () => host.send('status', { id: risk.id, status: 'closed' }),
    });

  async function dismiss({ key }: RiskSuggestion) {
    if (!host) return;
    await decide({
      shown: host.data,
      look: host.look,
      find: ({ suggestions }) => suggestions.find(each => each.key === key),
      wanted: null,
      send: () => host.send('sg_dismiss', { key }),
    });
    tell(wt('risk.sg_dismissed'));
  }

  return (
    <>
      <DataPage
        q={query}
        dict={dict}
        head={
          <PageHead
            pid={pid}
            title={wt('risk.title') || ' '}
            sub={wt('risk.lead')}
            right={
              register?.can && (
                <>
                  <Button icon="clip" title={wt('risk.tpl_btn')} onPress={() => show({ sheet: 'templates' })} />
                  <Button kind="pri" icon="plus" title={wt('risk.add')} onPress={() => show({ sheet: 'edit' })} />
                </>
              )
            }
          />
        }
      >
        {data => {
          const { rows, can } = data;
          const matching = found(rows, category, typed);
          const shown = matching.filter(FILTERS[filter]);
          const categories = RISK_CATEGORIES.filter(code => rows.some(({ cat }) => cat === code));
          return (
            <>
              <Suggestions
                register={data}
                onRefresh={() => query.change(() => ask('&fresh=1'), 'reply')}
                onAccept={suggestion => show({ sheet: 'accept', suggestion })}
                onDismiss={dismiss}
              />
              <SegTabs
                full
                value={filter}
                options={(['open', 'red', 'all'] as const).map(each => [
                  each,
                  `${wt(`risk.f_${each}`)}  ${matching.filter(FILTERS[each]).length}`,
                ])}
                onChange={setFilter}
              />
              <FilterBar
                style={{ marginBottom: 0 }}
                search={typed}
                onSearch={type}
                placeholder={wt('risk.search')}
                selects={[
                  {
                    label: wt('risk.f_cat'),
                    value: category,
                    options: [
                      ['*', wt('risk.f_cat_all')],
                      ...categories.map(code => [code, categoryText(code)] as const),
                    ],
                    onChange: setCategory,
                  },
                ]}
              />
              <Panel flush>
                {!shown.length && (
                  <EmptyList
                    none={wt('risk.empty')}
                    noMatch={wt('risk.empty_f')}
                    done={t('Açık risk yok.')}
                    hasAny={rows.length > 0}
                    isFiltered={filter !== 'open' || category !== '*' || !!typed.trim()}
                  />
                )}
                {shown.map((risk, i) => (
                  <RiskRow
                    key={risk.id}
                    risk={risk}
                    can={can}
                    isFirst={!i}
                    onPress={() => show({ sheet: 'edit', risk })}
                    onMeet={() => show({ sheet: 'meet', risk })}
                    onClose={() => closeRisk(risk)}
                  />
                ))}
              </Panel>
              <TrText style={WT.cap}>{wt('risk.legend')}</TrText>
            </>
          );
        }}
      </DataPage>
      {news}
      {host && open?.sheet === 'edit' && (
        <EditSheet
          {...host}
          risk={open.risk}
          item={open.item}
          onMeet={risk => show({ sheet: 'meet', risk })}
          onClose={close}
        />
      )}
      {host && open?.sheet === 'accept' && <AcceptSheet {...host} suggestion={open.suggestion} onClose={close} />}
      {host && open?.sheet === 'meet' && <MeetSheet {...host} risk={open.risk} onClose={close} />}
      {host && open?.sheet === 'templates' && <TemplateSheet {...host} onClose={close} />}
    </>
  );
}
