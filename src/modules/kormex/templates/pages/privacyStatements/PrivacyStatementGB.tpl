{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementGB",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="en-GB" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: Privacy Statement</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd ("Velmora") provides companies with web sites on which their people book and manage business trips. Velmora is based in London and runs these sites for customers in Europe, the Americas, the Middle East, Africa and Asia.</p>
      <p align="justify">This statement tells you which personal data the booking web site collects, what they are used for, who receives them and what you can ask of us.</p>
      <p align="justify">The statement is for your information. It is not a binding warranty, and it creates no contract between you and Velmora. The binding terms, including those on data protection, are in the contracts between Velmora and its customers.</p>
      <p align="justify">The statement covers these topics:</p>
      <ol>
        <li>Which data are collected, and how they are used within Velmora</li>
        <li>Who else receives data</li>
        <li>How data are protected</li>
        <li>How you can see, correct and delete your data</li>
        <li>How to reach us</li>
      </ol>
      <p align="justify">If you have a question about your data, please first ask your company's travel department or your travel management company: they know how the site is set up for you. If they cannot help, you are welcome to write to us at the address in section 5.</p>
      <h4>1. Collection of information and its use within Velmora</h4>
      <p align="justify">The booking web site is run for companies that are customers of Velmora and for the travel management companies that serve them. Only authorised users may use it: employees of these companies, and other people whom they allow to travel or to arrange travel on their behalf. Your company decides who is an authorised user.</p>
      <p align="justify">Each authorised user has a profile. It saves you from typing the same details for every trip, and it tells the site which of your company's travel rules apply to you and who approves your trips.</p>
      <p align="justify">To confirm a booking, airlines, railways, hotels and car rental companies require some personal data: your name, your contact details, a means of payment and, for some journeys, the details of your passport or identity card. These data are stored in Velmora's data centres in the European Union. We receive them from you, from the person who arranges your travel, or from your company's staff records.</p>
      <h5>Optional data</h5>
      <p align="justify">You can add details that make your trips more comfortable, such as the seats and meals you prefer, and your memberships of airline, hotel and car rental loyalty programmes. These details are voluntary, and you can book without them. Please bear in mind that a meal or a service you ask for may say something about your health or your religion.</p>
      <p align="justify">The site never requires a national social-security number, and we advise you not to enter one in any field.</p>
      <h5>Why data are collected and passed on</h5>
      <p align="justify">We use your data to carry out what you order on the site. For this purpose, booking orders are passed to four kinds of system:</p>
      <ul>
        <li>computer reservation systems, through which flights, hotels and cars are booked</li>
        <li>the booking systems of airlines, railways and other travel providers that sell directly</li>
        <li>the systems of your travel management company, which issues tickets and looks after you during the trip</li>
        <li>the systems with which your company approves, pays and accounts for travel</li>
      </ul>
      <p align="justify">Data from your profile are also used to make the site your own: it shows your usual airport first, offers the providers you prefer and speaks your language.</p>
      <h5>Analysis and reports</h5>
      <p align="justify">We analyse how the service is used in order to find faults, to plan capacity and to improve the site. From the bookings we also draw up reports for your company, for example on what its travel costs and on how well its travel rules are followed.</p>
      <h4>2. Disclosure to others</h4>
      <p align="justify">Velmora applies the data-protection law of the European Union as its standard everywhere, even in countries whose own law asks for less. Everybody who handles data on our behalf is bound to the same standard by contract.</p>
      <p align="justify">Our contracts with customers lay down what we may disclose, and to whom. Aggregate data, such as the number of trips between two cities, are passed on only where nobody can be identified from them. Within the Velmora group, data are shared as far as the reports for customers require it.</p>
      <h5>Communications from the site</h5>
      <p align="justify">The site sends personal data on three occasions:</p>
      <ul>
        <li>when you book, change or cancel a trip, and when a trip needs approval</li>
        <li>when <b>Trip Import</b> adds bookings to your trips that you made elsewhere, for example directly with a hotel</li>
        <li>when you ask the site to send a trip plan to somebody</li>
      </ul>
      <p align="justify">Depending on the occasion, the data go to these recipients:</p>
      <ul>
        <li>you, and the people who arrange or approve your travel</li>
        <li>the travel providers and the travel management company that carry out your booking</li>
        <li>other people whose addresses you enter yourself</li>
      </ul>
      <p align="justify">If this has been agreed with your company, <b>Profile Sync</b> also keeps your profile in step with databases outside the site, such as your company's staff directory or the profiles held by your travel management company.</p>
      <h5>Links to other sites</h5>
      <p align="justify">The site contains links to the sites of other parties, for example to an airline's check-in. Velmora has no influence on what these sites show or on how they treat your data, and takes no responsibility for them. Please read their own privacy statements.</p>
      <h4>3. Data security</h4>
      <p align="justify">Velmora's information security is certified to ISO/IEC 27001. It follows a written security framework, which governs who may enter our buildings and use our systems, and independent auditors examine it every year.</p>
      <p align="justify">Data are encrypted on their way between your device, the site and the connected systems. Stored data are protected against loss and unauthorised access; card numbers are stored only in encrypted form.</p>
      <h4>4. Your rights</h4>
      <p align="justify">You have the right to know which personal data we store about you, to have them corrected and to have them deleted. You can see and change most of them in your profile at any time. Booking data that the law obliges us to keep can be deleted only when that period is over.</p>
      <p align="justify">For everything else, please write to the address in section 5 and enclose a copy of a document that proves who you are, so that nobody else receives your data. We answer free of charge and within one month.</p>
      <h4>5. Contact</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Data Protection Officer<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        United Kingdom
      </p>
      <p align="justify">
        Telephone: +44 20 7946 0112<br>
        Fax: +44 20 7946 0113
      </p>
      <h4>6. Changes to this statement</h4>
      <p align="justify">When this statement changes, the new text appears here on the site. If a change matters to the way your data are used, we tell your company beforehand and point it out on the first page of the site.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
