import { fmtDT } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import { ListRow, Told } from '../kit';
import { Fine } from './Fine';
import { openIssues } from './issues';

/** What is open, each with the way to where it is settled. */
export function IssuesPanel() {
  const { data: detail, derived, setTab } = usePart();
  const issues = openIssues(detail, derived);
  return (
    <Told n={issues.length}>
      <Panel title={t('Açık konular')} flush={issues.length > 0}>
        <LongRows
          rows={issues}
          draw={({ label, tone, text, at, who, tab }, i) => (
            <ListRow
              key={i}
              first={!i}
              onPress={() => setTab(tab)}
              sub={
                <>
                  <Tag tone={tone} text={label} />
                  {!!text && (
                    <TrText numberOfLines={3} style={WT.text}>
                      {text}
                    </TrText>
                  )}
                  {!!(at || who) && <TrText style={WT.note}>{dotted(fmtDT(at), who)}</TrText>}
                </>
              }
            />
          )}
        />
        {!issues.length && <Fine text={t('Açık konu yok.')} />}
      </Panel>
    </Told>
  );
}
