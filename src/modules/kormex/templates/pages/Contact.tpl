{Template {
  $classpath: "modules.kormex.templates.pages.Contact",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true
}}

{var labels = moduleRes.res.contact.label/}

{macro main(pageId)}
  {var contact = getContact()/}
  {var phones = listPhones(contact)/}
  {var address = getAddressLines(contact)/}
  <div id="loginWrapper" class="scrollStyleApp">
    <dl role="none" class="boxShadowNone backgroundWhite">
      {if contact.person}
        <div class="contactSec">
          {call label(labels.person)/}
          <div class="contactDetails contactName">${contact.person|escapeforhtml}</div>
        </div>
      {/if}
      {if phones.length}
        <div class="contactSec">
          {call label(labels.Phone)/}
          {foreach phone inArray phones}
            <div class="contactDetails contactPhone">
              <a class="anchorLink" {call common.href("tel:" + parsePhone(phone.number), "tel")/}>${phone.number|escapeforhtml}</a>
              <span>${phone.label|escapeforhtml}</span>
            </div>
          {/foreach}
        </div>
      {/if}
      {if contact.fax_phone}
        <div class="contactSec">
          {call label(labels.Fax)/}
          <div class="contactDetails">${contact.fax_phone|escapeforhtml}</div>
        </div>
      {/if}
      {if contact.email}
        <div class="contactSec">
          {call label(isDefaultSkin() ? labels.Email : labels.EmailAddress)/}
          <div class="contactDetails contactAddress">
            <a class="anchorLink" {call common.href("mailto:" + contact.email, "mailto")/} {on click { fn: "clickOnEmail", scope: this, args: contact.email }/}>${contact.email|escapeforhtml}</a>
          </div>
        </div>
      {/if}
      {if address.length}
        <div class="contactSec">
          {call label(labels.Address)/}
          <div class="contactDetails contactAddress">
            {foreach line inArray address}{separator}<br>{/separator}${line|escapeforhtml}{/foreach}
          </div>
        </div>
      {/if}
    </dl>
  </div>
{/macro}

{macro label(text)}<div class="contactLabel">${text|escapeforhtml}</div>{/macro}

{/Template}
