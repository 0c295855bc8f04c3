import type { CalendarEvent, Plugins } from '../types/phone';

const nothingToAddCode = 400;
const added = 100;

const formatTime = (time: number): string => new Date(time).toISOString().replace(/[-:]|\.\d+/g, '');
const escapeCalendarText = (text: string): string => text.replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');

function formatCalendarEvent({ title, location, startTime, endTime, notes }: CalendarEvent): string[] {
  return [
    'BEGIN:VEVENT',
    // The id is the same in each download of the event, so that the calendar doesn't add the event twice.
    `UID:${startTime}-${encodeURIComponent(title)}`,
    `DTSTAMP:${formatTime(Date.now())}`,
    `DTSTART:${formatTime(startTime)}`,
    `DTEND:${formatTime(endTime)}`,
    `SUMMARY:${escapeCalendarText(title)}`,
    `LOCATION:${escapeCalendarText(location)}`,
    `DESCRIPTION:${escapeCalendarText(notes)}`,
    'END:VEVENT',
  ];
}

/** Downloads the events as a calendar file, which the traveller can open in a calendar application. */
export const calendar: Plugins['calendar'] = {
  createEvents(events, success) {
    if (events.length > 0) {
      const lines = [
        'BEGIN:VCALENDAR',
        'VERSION:2.0',
        'PRODID:-//Business travel//EN',
        ...events.flatMap(formatCalendarEvent),
      ];
      const file = new Blob([`${[...lines, 'END:VCALENDAR'].join('\r\n')}\r\n`], { type: 'text/calendar' });
      const link = Object.assign(document.createElement('a'), {
        href: URL.createObjectURL(file),
        download: 'trip.ics',
      });
      link.click();
      setTimeout(() => URL.revokeObjectURL(link.href));
    }
    setTimeout(() => success(events.length > 0 ? added : nothingToAddCode));
  },
};
