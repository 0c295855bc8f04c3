/*
 * Looks up values for project, activity and custom fields while a traveller fills in a form.
 * Projects come from the list of the traveller's own site: a text search finds their codes, and a
 * complete code then leads to the activities of that project. Custom fields are found by the
 * number in their name.
 */
import * as v from 'valibot';
import type { InputOf } from '#kormex/records/actions/ServerActions';
import { projects } from '../data/projects';
import { filledText } from '../fields';
import { assertValid } from '../InvalidRequest';
import { listCustomFields } from '../records/finish/customFields';
import { defineAction, type Topic } from '../Topic';

const getProjectCodes = defineAction('getProjectCodes', {
  input: v.strictObject({ input: filledText }),
  bookingFlowRole: 'look',
  run({ input }, { traveller }) {
    const text = input.toLowerCase();
    // Code and description are searched as one text, so the input may match either or run across
    // the space between them. A site without projects gives an empty list, not an error.
    const found = (projects[traveller.site] ?? []).filter(({ code, description }) =>
      `${code} ${description}`.toLowerCase().includes(text),
    );
    return { engagementCodes: found.map(({ code, description }) => ({ label: code, value: code, description })) };
  },
});

const getActivityCodes = defineAction('getActivityCodes', {
  input: v.strictObject({ input: filledText }),
  bookingFlowRole: 'look',
  run({ input }, { traveller }) {
    // Unlike the search above, this needs the exact code, including upper and lower case.
    const project = projects[traveller.site]?.find(({ code }) => code === input);
    assertValid(project, 'input must be a project code');
    return {
      activityCodes: Object.entries(project.activities).map(([label, description]) => ({ label, description })),
    };
  },
});

/** Returns all values of a custom field. The application searches them for the typed text. */
const getCustomFields = defineAction('getCustomFields', {
  input: v.strictObject({
    input: v.custom<InputOf<'getCustomFields'>['input']>((name) => /^CUSTOM_FIELD_\d+$/.test(String(name))),
  }),
  bookingFlowRole: 'step',
  run({ input }, { traveller }) {
    // The numbers in the names start at 1: "CUSTOM_FIELD_3" splits into three parts, and the last
    // leads to index 2. A number without a field gives undefined, which the next check rejects.
    const field = listCustomFields(traveller).company[Number(input.split('_')[2]) - 1];
    assertValid(field?.codes, 'input must be the name of a custom field with a list of values');
    return { customFields: field.codes.map((code) => ({ code })) };
  },
});

export const lookUps: Topic = { actions: [getProjectCodes, getActivityCodes, getCustomFields] };
